namespace Brassfold.Cinderlot.Model;

/// <summary>A building that players can upgrade level by level.</summary>
public enum BuildingUpgradeType
{
    Workshop = 0,
    Barracks = 1,
    Tavern = 2,
}
