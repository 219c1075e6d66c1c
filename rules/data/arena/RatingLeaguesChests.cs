namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The chest that wins in a league give.</summary>
public sealed class RatingLeaguesChests : BaseItem
{
    [Unique]
    public string LeagueKey { get; init; } = "";

    public string ChestKey { get; init; } = "";
}
