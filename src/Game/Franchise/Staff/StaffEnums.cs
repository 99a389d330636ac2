namespace OrvoFootball;

/// <summary>Drills that a team can practice.</summary>
public enum PracticeDrills {
    Passing, Rush_And_Ball_Security, Catch_And_Route_Running, Blocking, Tackling, Block_Shedding, Pass_Rushing,
    Pass_Coverage, Speed_And_Agility, Strength_And_Endurance, Film_Study, Special_Teams,
}

public enum FacilityItem {
    FIELD_CONDITION, GENERAL_SEATING, LUXURY_BOXES, VENDOR_AREAS, RESTROOMS, WEIGHT_ROOM, AEROBIC_ROOM, POOL_ROOM,
    PRACTICE_FIELDS, FILM_ROOM, TRAINERS_ROOM, SPA, MASSAGE_ROOM, SAUNA, BUSES, PLANES, HOTELS,
}

public enum FacilityConditions { NOT_INSTALLED, BAD, POOR, OKAY, GOOD, EXCELLENT }
