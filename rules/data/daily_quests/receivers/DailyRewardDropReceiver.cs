namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the contents of the chests for daily and weekly tasks. Each chest needs contents for every dungeon level.</summary>
public sealed class DailyRewardDropReceiver() : FileReceiver<DailyRewardDropMap>("DailyRewardDrop.csv")
{
    /// <summary>The maximum number of rewards that the client's RewardPopupView can show.</summary>
    private const int MaxShown = 5;

    protected override void ValidateRules(IStuff stuff)
    {
        ValidationHelper.ValidateTableWithDrop(Items, stuff, "DailyRewardDropMap", DropSources.Reward, AddError, AddBuildError);
        foreach (IGrouping<string, DailyRewardDropMap> chest in Items.GroupBy(row => row.RewardKey))
            RequireEveryLevel(chest, stuff);
        foreach (DailyRewardDropMap row in Items.GroupBy(row => (row.RewardKey, row.DungeonLevel)).SelectMany(list => list.Skip(MaxShown)))
            AddWarning(row.At(nameof(row.DropKey)), $"The game shows only {MaxShown} of the rewards in {row.RewardKey}. ");
        foreach (DailyRewardDropMap row in Items.Where(row => row.DropType == ItemDropType.Chest))
            RequireOnlyItems(row, stuff);
    }

    // Reports dungeon levels at which the chest is empty. Its contents depend on the player's dungeon level.
    private void RequireEveryLevel(IGrouping<string, DailyRewardDropMap> chest, IStuff stuff)
    {
        IEnumerable<int> levels = stuff.Get<DungeonsTable>().Select(location => location.DungeonLevel);
        foreach (int level in levels.Except(chest.Select(row => row.DungeonLevel)))
            AddBuildError(chest.First().At(nameof(DailyRewardDropMap.DungeonLevel)), $"{chest.Key} is empty at dungeon level {level}. ");
    }

    // Reports a chest inside the chest for daily or weekly tasks if its contents cannot be rewards for these tasks. Both chests open
    // together, so players get the contents of the inner chest directly.
    private void RequireOnlyItems(DailyRewardDropMap inner, IStuff stuff)
    {
        ChestContent? stray = stuff.Get<ChestContent>().WithKey(inner.DropKey).FirstOrDefault(content =>
            !DropTraits.Of(content.DropType).Sources.HasFlag(DropSources.Reward)
            || (content.DropType == ItemDropType.DTable && ValidationHelper.FindNonItem(content.DropKey, stuff) is not null));
        if (stray is null) return;

        AddBuildError(
            inner.At(nameof(inner.DropKey)),
            $"Chest {inner.DropKey} cannot be a daily reward, because it contains {stray.DropType} {stray.DropKey}. ");
    }
}
