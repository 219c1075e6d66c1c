namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The chest that players get for wins in a league.</summary>
public sealed class RatingLeaguesChests : BaseItem
{
    [Unique]
    public string LeagueKey { get; init; } = "";

    public string ChestKey { get; init; } = "";
}
