namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the chests for daily and weekly tasks: five for each day and five for each week. A chest must not be empty.</summary>
public sealed class DailyRewardKeysReceiver() : FileReceiver<DailyRewardKeyMap>("DailyRewardKeys.csv")
{
    private const int ChestsOfAGroup = 5;

    protected override void ValidateRules(IStuff stuff)
    {
        foreach (DailyRewardKeyMap row in Items.Where(row => !stuff.Get<DailyRewardDropMap>().Has(row.RewardKey)))
            AddError(row.At(nameof(row.RewardKey)), $"reward `{row.RewardKey}` dont have any rewards");

        foreach (var group in Items.GroupBy(row => row.RewardTimer).Where(group => group.Count() != ChestsOfAGroup))
        {
            AddError(
                group.Last().At(nameof(DailyRewardKeyMap.RewardTimer)),
                $"reward `{group.Key}` dont have wront rewards count `{group.Count()}`");
        }
    }
}
