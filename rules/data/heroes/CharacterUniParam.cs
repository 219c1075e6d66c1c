namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One step of promotion, with its requirements and its price.</summary>
[NeedsRows]
public sealed class CharacterUniParam : BaseItem
{
    /// <summary>The hero's master level before the promotion.</summary>
    [Unique]
    public int Index { get; init; }

    /// <summary>The hero level that the promotion requires.</summary>
    [DataName("MasterLevelReq")]
    public int MaxMasterLevel { get; init; }

    [DataName("MasterSoftCost"), Within(0), MayBeFree]
    public int Cost { get; init; }

    /// <summary>The number of class items that the promotion costs. <see cref="StuffHeroClass.ClassItem"/> defines the item.</summary>
    public int MasterItemAmount { get; init; }
}
