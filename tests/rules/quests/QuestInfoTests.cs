using System.Reflection;
using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

public sealed class QuestInfoTests
{
    /// <summary>What a quest asked for once, and what came of it.</summary>
    private const string Passing = """
        Location Building GotoLocation ThrowRandom GivenItemKeys ConsumedItemKeys AddedRewardItemKeys Offers AddWorkers AddBlueprints ChangeHp
        RewardedItems RewardedCurrencies RewardedResources GivenItems GivenCurrencies GivenResources
        ConsumedItems ConsumedCurrencies ConsumedResources InventoryChangedItems CarChangedItems
        """;

    /// <summary>Each way of merging lists the fields by hand. A new one belongs there, or here if it is left out on purpose.</summary>
    [Theory]
    [InlineData(nameof(QuestInfo.Fill), """
        ID IgnoreAnalytic AddedRewardResources RewardedResources GivenCurrencies GivenResources ConsumedCurrencies ConsumedResources
        """)]
    [InlineData(nameof(QuestInfo.FillProcessed), "ID IgnoreAnalytic")]
    [InlineData(nameof(QuestInfo.Push), "IgnoreAnalytic AddedRewardResources " + Passing)]
    [InlineData(nameof(QuestInfo.CopyState), Passing)]
    public void Merging_leaves_out_no_field_but_these(string way, string leftOut)
    {
        var full = new QuestInfo();
        foreach (PropertyInfo field in typeof(QuestInfo).GetProperties())
            field.SetValue(full, Values().First(field.PropertyType.IsInstanceOfType));

        QuestInfo merged = way switch
        {
            nameof(QuestInfo.Fill) => new QuestInfo().Fill(full),
            nameof(QuestInfo.FillProcessed) => new QuestInfo().FillProcessed(full),
            nameof(QuestInfo.Push) => new QuestInfo { ID = full.ID }.Push(full),
            _ => full.CopyState(),
        };

        var empty = new QuestInfo();
        IEnumerable<string> missing =
            from field in typeof(QuestInfo).GetProperties()
            where Equals(field.GetValue(merged), field.GetValue(empty))
            select field.Name;
        Assert.Equal(leftOut.Split().Order(), missing.Order());
    }

    /// <summary>Something for each type of field.</summary>
    private static object[] Values() =>
    [
        true, 1, (ushort)1, QuestStateEnum.Active, new List<string>(),
        new LogInfo("", "", ""), new DialogueInfo("", "", false, []), new SpawnInfo([(ushort)1]), new BattleInfo("", "", ""),
        new LocationInfo(), new BuildingInfo(), new GotoLocationInfo("", null),
        new Dictionary<string, int>(), new Dictionary<ResourceEnum, int>(), new Dictionary<ResourceEnum, float>(),
        new Dictionary<CurrencyEnum, int>(), new ItemsHolderGreedy(),
        new List<ItemsHolder.IInventoryOperationResult>(), new List<ItemsHolder.TakeResult>(),
    ];
}
