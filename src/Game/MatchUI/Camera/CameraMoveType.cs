namespace OrvoFootball;

/// <summary>Normal: behind the offense. Coach: at the sideline. Pan: over the stadium. Flip: to the other side of the ball. AfterPlay: on a man or ball.</summary>
public enum CameraMoveType { Normal, Coach, Pan, Flip, AfterPlay }
