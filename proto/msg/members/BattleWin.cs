namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds a constructor without <see cref="LeavesLoot"/> for programs that were written before this field existed.</summary>
public sealed partial class BattleWin
{
    public BattleWin(
        Int2Response? monsterPosition, IEnumerable<KeyValuePair<int, int>>? currencyReward, DailyRewardInfoResponse? dailyRewardInfo,
        ItemsHolderChangeMessage? inventoryChangedItems, Item? rewardItemToShow,
        IEnumerable<KeyValuePair<ulong, DecimalValue>>? newHeroesHealth)
        : this(
            monsterPosition, currencyReward, dailyRewardInfo, inventoryChangedItems, rewardItemToShow, newHeroesHealth, leavesLoot: false)
    {
    }
}
