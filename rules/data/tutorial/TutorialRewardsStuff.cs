namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One reward for completing a step of a tutorial.</summary>
[NeedsRows]
public sealed class TutorialRewardsStuff : BaseItem, IContainDrop
{
    /// <summary>The ID of the tutorial step.</summary>
    [Indexed]
    [RefersTo<TutorialStagesStuff>(OnlyWarns = true)]
    public string Key { get; init; } = "";

    [DataName("ItemType")]
    public ItemDropType DropType { get; init; }

    [DataName("ItemKey")]
    public string DropKey { get; init; } = "";

    public int Amount { get; init; }

    /// <summary>Whether players get the reward without a message on the screen.</summary>
    public bool Silent { get; init; }

    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}
