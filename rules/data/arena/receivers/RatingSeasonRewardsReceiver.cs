namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the season rewards. Every league needs three rewards, and none of them may be a drop table.</summary>
public sealed class RatingSeasonRewardsReceiver() : FileReceiver<RatingSeasonRewards>("RatingSeasonRewards.csv")
{
    private const int RewardsOfALeague = 3;

    protected override void ValidateRules(IStuff stuff)
    {
        CountRewards(stuff.Get<RatingLeagueTable>(), "league");
        CountRewards(stuff.Get<RatingSuperLeagueTable>(), "super league");

        foreach (RatingSeasonRewards row in Items.Where(row => row.DropType == ItemDropType.DTable))
            AddError(row.At(nameof(row.DropType)), $"Wrong season reward type - {row.DropType}. ");
        ValidationHelper.ValidateTableWithDrop(Items, stuff, "RatingSeasonRewards", DropSources.Season, AddError, AddBuildError);
    }

    private void CountRewards<TLeague>(Table<TLeague> leagues, string kind) where TLeague : BaseItem, ILeagueMap
    {
        foreach (TLeague league in leagues)
        {
            int count = Items.WithKey(league.Key).Count;
            if (count != RewardsOfALeague)
            {
                AddError(
                    league.At(nameof(league.Key)),
                    $"Wrong season reward count for {kind} {league.Key}. Reward count {count}, should be {RewardsOfALeague}. ");
            }
        }
    }
}
