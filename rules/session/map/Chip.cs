namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Any object on a map except the car.</summary>
public abstract class Chip(bool isHidden, Int2 position, uint spawnerID = 0)
{
    /// <summary>Whether the car has not been near enough to see the object.</summary>
    public bool IsHidden { get; set; } = isHidden;

    public Int2 Position => position;

    /// <summary>The ID of the quest spawn that has placed the object, or 0 for the location's own monsters.</summary>
    public uint SpawnerID => spawnerID;
}
