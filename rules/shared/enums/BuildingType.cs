/*
 * Numbers the town's buildings from 1, so the default value 0 names none.
 */
namespace Brassfold.Cinderlot.Model;

/// <summary>A building in the town.</summary>
public enum BuildingType
{
    Manor = 1,
    Bar = 2,
    Expedition = 3,
    Hospital = 4,
    Workshop = 5,
    Shop = 6,
    Avanpost = 7,
    Missions = 8,
    Arena = 9,
    Warehouse = 10,
}
