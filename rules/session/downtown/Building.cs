namespace Brassfold.Cinderlot.Lib.Model.Downtown;

/// <summary>A building of the town, closed until the story opens it.</summary>
public sealed class Building(BuildingType type, bool locked)
{
    public BuildingType Type => type;

    public bool Locked { get; set; } = locked;
}
