namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One season reward for players whose best league in the season is this league.</summary>
public sealed class RatingSeasonRewards : BaseItem, IContainDrop
{
    [Indexed]
    [RefersTo<RatingLeagueTable, RatingSuperLeagueTable>(OnlyWarns = true)]
    public string LeagueKey { get; init; } = "";

    [DataName("ItemType")]
    public ItemDropType DropType { get; init; }

    [DataName("ItemKey")]
    public string DropKey { get; init; } = "";

    [DataName("ItemAmount")]
    public int Amount { get; init; }

    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}
