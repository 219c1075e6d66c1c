namespace Brassfold.Cinderlot.Model;

/// <summary>The feature of the game that a tutorial explains, such as the arena or the hospital.</summary>
public enum TutorialGroupEnum
{
    arena = 0,
    avanpost = 1,
    bar = 2,
    battleanalyzer = 3,
    battleanalyzer_onmap = 4,
    camping = 5,
    charinfo = 6,
    charinfoequip = 7,
    combat = 8,
    encounter = 9,
    equipmentcraft = 10,
    evac = 11,
    expedition = 12,
    fuelbrewing = 13,
    hire = 14,
    hospital = 15,
    itemcraft = 16,
    jobsactive = 17,
    jobsboard = 18,
    manor = 19,
    map = 20,
    tactics = 21,
    tactics_priority = 22,
    talisman = 23,
    warehouse = 24,
    workshop = 25,
}
