namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The experience that a hero needs for one level.</summary>
[NeedsRows]
public sealed class CharacterLeveling : BaseItem
{
    [Unique, Consecutive]
    public int Level { get; init; }

    /// <summary>The experience needed to get from the previous level to this one.</summary>
    [Within(0)]
    public int Xp { get; init; }
}
