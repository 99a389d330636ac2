namespace OrvoFootball;

/// <summary>Normal: behind the offense. Coach: at the sideline. Pan: over the stadium. Flip: swings if the ball changes sides. AfterPlay: on a man or ball.</summary>
public enum CameraMoveType { Normal, Coach, Pan, Flip, AfterPlay }
