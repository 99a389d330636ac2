namespace OrvoFootball;

/// <summary>Injuries up to Turf_Toe cost weeks, the others only some plays.</summary>
public enum InjuryType {
    Mild_Concussion, Severe_Concussion, Neck_Stinger, Separated_Shoulder, Dislocated_Shoulder, Broken_Arm,
    Broken_Finger, Herniated_Disc, Spinal_Cord_Concussion, Hamstring, Strained_Groin, Leg_Contusion, Broken_Leg,
    Sprained_ACL, Torn_ACL, Torn_Meniscus, Sprained_MCL, Torn_MCL, High_Ankle_Sprain, Sprained_Ankle, Turf_Toe,
    Head_Injury, Neck_Injury, Shoulder_Injury, Arm_Injury, Back_Injury, Leg_Injury, Knee_Injury, Ankle_Injury,
    Foot_Injury,
}
