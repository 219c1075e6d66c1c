namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One reward for ending a season in a league.</summary>
public sealed class RatingSeasonRewards : BaseItem, IContainDrop
{
    [Indexed]
    [RefersTo<RatingLeagueTable, RatingSuperLeagueTable>(Harmless = true)]
    public string LeagueKey { get; init; } = "";

    [DataName("ItemType")]
    public ItemDropType DropType { get; init; }

    [DataName("ItemKey")]
    public string DropKey { get; init; } = "";

    [DataName("ItemAmount")]
    public int Amount { get; init; }

    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];

    // A reward that cannot be given would keep the whole league from logging in.
    public IReadOnlyList<ItemDropType> UndeliverableTypes =>
    [
        ItemDropType.CommonEquipment, ItemDropType.Resources, ItemDropType.Blueprint, ItemDropType.Contract, ItemDropType.Nanite,
        ItemDropType.Drawing, ItemDropType.Character,
    ];
}
