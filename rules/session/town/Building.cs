namespace Brassfold.Cinderlot.Lib.Model.Downtown;

/// <summary>A building in the town. It is locked until a quest opens it.</summary>
public sealed class Building(BuildingType type, bool locked)
{
    public BuildingType Type => type;

    public bool Locked { get; set; } = locked;
}
