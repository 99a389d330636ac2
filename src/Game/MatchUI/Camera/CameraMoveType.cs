namespace OrvoFootball;

/// <summary>
/// Normal: behind the offense. Coach: at the sideline. Pan: over the stadium. Flip: to the ball's other side.
/// AfterPlay: on a man or ball.
/// </summary>
public enum CameraMoveType { Normal, Coach, Pan, Flip, AfterPlay }
