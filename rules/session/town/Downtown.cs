namespace Brassfold.Cinderlot.Lib.Model.Downtown;

/// <summary>The buildings of the town, which are locked or unlocked.</summary>
public sealed class Downtown()
{
    /// <summary>Creates the town from the saved record.</summary>
    public Downtown(bool entirelyUnlocked, IEnumerable<BuildingType> unlockedBuildings)
        : this() =>
        Unlock(entirelyUnlocked ? Buildings.Keys : unlockedBuildings);

    public IReadOnlyDictionary<BuildingType, Building> Buildings { get; } =
        Enum.GetValues<BuildingType>().ToDictionary(type => type, type => new Building(type, locked: true));

    public bool EntirelyUnlocked => !Buildings.Values.Any(building => building.Locked);

    public void Unlock(IEnumerable<BuildingType> types)
    {
        foreach (BuildingType type in types)
            Buildings[type].Locked = false;
    }
}
