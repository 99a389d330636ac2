namespace OrvoFootball;

/// <summary>The places in a team's staff, in its order.</summary>
public enum CoachPositions {
    Head_Coach, OFF_Coordinator, DEF_Coordinator, ST_Coordinator, QB_Coach, RB_Coach, REC_Coach, OL_Coach, DL_Coach,
    LB_Coach, DB_Coach, West_Scout, Central_Scout, SouthEast_Scout, NorthEast_Scout, Generic,
}

public enum CoachBadgeName {
    Passing_Expert, Backs_Expert, Receiving_Expert, OLine_Expert, DLine_Expert, Linebacker_Expert, DB_Expert, Champion,
    Players_Coach, Cultivator, Offensive_Guru, Defensive_Guru, Special_Teams_Guru, Mentor, Western_Roots, Central_Roots,
    Eastern_Roots, Minor_League_Roots, Locker_Room_Hero, Inspirational_Leader, Drill_Master, Practice_Pro, Film_Studies,
    Play_Action_Pro, Blitz_Pro,
}

/// <summary>The role in which a badge works.</summary>
public enum CoachBadgeRequiredRole {
    Any, Head_Coach, Any_Coordinator, Off_Coordinator, Def_Coordinator, ST_Coordinator, Any_Position_Coach, QB_Coach,
    RB_Coach, Receivers_Coach, OL_Coach, DL_Coach, LB_Coach, DB_Coach, Any_Scout, West_Scout, Central_Scout,
    SouthEast_Scout, NorthEast_Scout,
}
