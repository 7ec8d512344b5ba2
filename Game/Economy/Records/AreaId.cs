namespace Template;

/// <summary>
/// The places of a base. Saves and sheets hold their names, the old misspelling of "Exercise" included, and design data may
/// hold their numbers.
/// </summary>
public enum AreaId
{
    Area_Null,
    Entrance,
    Gate_01,
    Gate_02,
    Gate_03,
    Gate_04,
    Gate_05,
    Gate_06,
    Gate_07,
    Gate_08,
    Gate_09,
    Gate_10,
    BusStop,
    Area_Excercise,
    Area_ObstacleCourse,
    Area_Battlefield,
    Area_Jungle,
    Area_CannonRange,
    Area_HMGRange,
    Area_Gas,
    Area_Tanks,
    Area_Snow,
    Area_Sand,
    Area_Grenade,
    Area_Water,
    Area_Parachute,
    Area_Jetpack,
    Area_SpecOps,
    Area_MMA,
    Area_SpecOpsRecruitment,
}
