namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One step of promotion: when it is due and what it costs.</summary>
[NeedsRows]
public sealed class CharacterUniParam : BaseItem
{
    /// <summary>The master level that the hero has before this step.</summary>
    [Unique]
    public int Index { get; init; }

    /// <summary>The hero level from which the step is due.</summary>
    [DataName("MasterLevelReq")]
    public int MaxMasterLevel { get; init; }

    [DataName("MasterSoftCost"), Within(0), MayBeFree]
    public int Cost { get; init; }

    /// <summary>How many of the class's item it takes.</summary>
    public int MasterItemAmount { get; init; }
}
