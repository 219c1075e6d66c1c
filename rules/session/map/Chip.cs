namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Anything that stands on a map besides the car.</summary>
public abstract class Chip(bool isHidden, Int2 position, uint spawnerID = 0)
{
    /// <summary>It has not yet come into the car's sight.</summary>
    public bool IsHidden { get; set; } = isHidden;

    public Int2 Position => position;

    /// <summary>The quest spawn that placed it; 0 for a location's own squads.</summary>
    public uint SpawnerID => spawnerID;
}
