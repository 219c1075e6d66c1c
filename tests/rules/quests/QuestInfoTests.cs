using System.Reflection;
using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

public sealed class QuestInfoTests
{
    /// <summary>The fields that describe only a single change. They are not part of the saved state.</summary>
    private const string SingleChange = """
        Location Building GotoLocation ThrowRandom GivenItemKeys ConsumedItemKeys AddedRewardItemKeys Offers AddWorkers AddBlueprints
        ChangeHp RewardedItems RewardedCurrencies RewardedResources GivenItems GivenCurrencies GivenResources
        ConsumedItems ConsumedCurrencies ConsumedResources InventoryChangedItems CarChangedItems
        """;

    /// <summary>
    /// A new field of <see cref="QuestInfo"/> must be added to the methods that merge quest changes, or to the lists of omitted fields
    /// here.
    /// </summary>
    [Theory]
    [InlineData(nameof(QuestInfo.Fill), """
        ID IgnoreAnalytic AddedRewardResources RewardedResources GivenCurrencies GivenResources ConsumedCurrencies ConsumedResources
        """)]
    [InlineData(nameof(QuestInfo.FillProcessed), "ID IgnoreAnalytic")]
    [InlineData(nameof(QuestInfo.Push), "IgnoreAnalytic AddedRewardResources " + SingleChange)]
    [InlineData(nameof(QuestInfo.CopyState), SingleChange)]
    public void Each_method_that_copies_or_merges_quest_data_omits_only_the_expected_fields(string method, string omitted)
    {
        var full = new QuestInfo();
        foreach (PropertyInfo field in typeof(QuestInfo).GetProperties())
            field.SetValue(full, Values().First(field.PropertyType.IsInstanceOfType));

        QuestInfo merged = method switch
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
        Assert.Equal(omitted.Split().Order(), missing.Order());
    }

    /// <summary>For each type of field, a value that differs from the default.</summary>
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
