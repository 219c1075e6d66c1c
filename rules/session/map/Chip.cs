namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A squad of monsters or a quest object on a map.</summary>
public abstract class Chip(bool isHidden, Int2 position, uint spawnerID = 0)
{
    /// <summary>Whether the object is hidden until the car drives near it.</summary>
    public bool IsHidden { get; set; } = isHidden;

    public Int2 Position => position;

    /// <summary>The ID of the quest spawn that has placed the object, or 0 if none has.</summary>
    public uint SpawnerID => spawnerID;
}
