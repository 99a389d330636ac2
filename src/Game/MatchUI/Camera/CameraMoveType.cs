namespace OrvoFootball;

/// <summary>From behind the offense; from its sideline; flying over the stadium; swinging round after a turnover; framing somebody after the whistle.</summary>
public enum CameraMoveType { Normal, Coach, Pan, Flip, AfterPlay }
