namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The experience that one hero level costs.</summary>
[NeedsRows]
public sealed class CharacterLeveling : BaseItem
{
    [Unique, Climbed]
    public int Level { get; init; }

    /// <summary>The experience that it costs to reach the level.</summary>
    public int Xp { get; init; }
}
