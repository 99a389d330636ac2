namespace OrvoFootball;

/// <summary>Normal: behind the offense. Coach: from the sideline. Pan: over the stadium. Flip: a swing after a turnover. AfterPlay: on one man.</summary>
public enum CameraMoveType { Normal, Coach, Pan, Flip, AfterPlay }
