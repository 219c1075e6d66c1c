namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One gift for a saved step of a tutorial.</summary>
[NeedsRows]
public sealed class TutorialRewardsStuff : BaseItem, IContainDrop
{
    /// <summary>The id of the step.</summary>
    [Indexed]
    [RefersTo<TutorialStagesStuff>(Harmless = true)]
    public string Key { get; init; } = "";

    [DataName("ItemType")]
    public ItemDropType DropType { get; init; }

    [DataName("ItemKey")]
    public string DropKey { get; init; } = "";

    public int Amount { get; init; }

    /// <summary>The gift is granted without being shown.</summary>
    public bool Silent { get; init; }

    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}
