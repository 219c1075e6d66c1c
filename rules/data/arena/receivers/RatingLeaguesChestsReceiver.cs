namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the chests of the leagues. Every common league needs a chest that exists.</summary>
public sealed class RatingLeaguesChestsReceiver() : FileReceiver<RatingLeaguesChests>("RatingLeaguesChests.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (RatingLeagueTable league in stuff.Get<RatingLeagueTable>().Where(league => !Items.Has(league.Key)))
            AddError(league.At(nameof(league.Key)), $"League {league.Key} don't contain chest reward in RatingLeaguesChests. ");
        foreach (RatingLeaguesChests row in Items.Where(row => !stuff.Get<ChestKey>().Has(row.ChestKey)))
            AddError(row.At(nameof(row.ChestKey)), $"Tabble ChestKey don't contain key {row.ChestKey} for tabble RatingLeaguesChests. ");
    }
}
