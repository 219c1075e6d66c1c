using System.Numerics;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

// The results of applied effects. A reward that is set again replaces the previous one. All other results are added up.
public sealed partial class QuestInfo
{
    // The reward that the player will get at the end of the quest.
    public ItemsHolderGreedy? AddedRewardItems { get; private set; }
    public IReadOnlyDictionary<CurrencyEnum, int>? AddedRewardCurrencies { get; private set; }
    public IReadOnlyDictionary<ResourceEnum, float>? AddedRewardResources { get; private set; }

    // The reward that the player has received at the end of the quest.
    public ItemsHolderGreedy? RewardedItems { get; private set; }
    public IReadOnlyDictionary<CurrencyEnum, int>? RewardedCurrencies { get; private set; }
    public IReadOnlyDictionary<ResourceEnum, float>? RewardedResources { get; private set; }

    public ItemsHolderGreedy? GivenItems { get; private set; }
    public IReadOnlyDictionary<CurrencyEnum, int>? GivenCurrencies { get; private set; }
    public IReadOnlyDictionary<ResourceEnum, float>? GivenResources { get; private set; }

    public ItemsHolderGreedy? ConsumedItems { get; private set; }
    public IReadOnlyDictionary<CurrencyEnum, int>? ConsumedCurrencies { get; private set; }
    public IReadOnlyDictionary<ResourceEnum, float>? ConsumedResources { get; private set; }

    public List<ItemsHolder.IInventoryOperationResult>? InventoryChangedItems { get; private set; }
    public List<ItemsHolder.TakeResult>? CarChangedItems { get; private set; }

    public void SetAddedRewardItems(IEnumerable<Item> items) => AddedRewardItems = PutInto(null, items);

    public void SetAddedRewardCurrencies(IEnumerable<KeyValuePair<CurrencyEnum, int>> pairs) =>
        AddedRewardCurrencies = pairs.ToDictionary();

    public void SetAddedRewardResources(IEnumerable<KeyValuePair<ResourceEnum, float>> pairs) =>
        AddedRewardResources = pairs.ToDictionary();

    public void SetRewardedItems(IEnumerable<Item> items) => RewardedItems = PutInto(null, items);

    public void SetRewardedCurrencies(IEnumerable<KeyValuePair<CurrencyEnum, int>> pairs) => RewardedCurrencies = pairs.ToDictionary();

    public void SetRewardedResources(IEnumerable<KeyValuePair<ResourceEnum, float>> pairs) => RewardedResources = pairs.ToDictionary();

    public void SetGivenItems(IEnumerable<Item> items) => GivenItems = PutInto(GivenItems, items);

    public void SetGivenCurrencies(IEnumerable<KeyValuePair<CurrencyEnum, int>> pairs) => GivenCurrencies = Sum(GivenCurrencies, pairs);

    public void SetGivenResources(IEnumerable<KeyValuePair<ResourceEnum, float>> pairs) => GivenResources = Sum(GivenResources, pairs);

    public void SetConsumedItems(IEnumerable<Item> items) => ConsumedItems = PutInto(ConsumedItems, items);

    public void SetConsumedCurrencies(IEnumerable<KeyValuePair<CurrencyEnum, int>> pairs) =>
        ConsumedCurrencies = Sum(ConsumedCurrencies, pairs);

    public void SetConsumedResources(IEnumerable<KeyValuePair<ResourceEnum, float>> pairs) =>
        ConsumedResources = Sum(ConsumedResources, pairs);

    public void SetInventoryChanges(params IEnumerable<ItemsHolder.IInventoryOperationResult> results) =>
        (InventoryChangedItems ??= []).AddRange(results);

    public void SetCarChanges(params IEnumerable<ItemsHolder.TakeResult> results) => (CarChangedItems ??= []).AddRange(results);

    private static ItemsHolderGreedy? PutInto(ItemsHolderGreedy? holder, IEnumerable<Item>? items)
    {
        if (items is null) return holder;

        holder ??= new ItemsHolderGreedy();
        holder.Put(out _, [.. items]);
        return holder;
    }

    private static Dictionary<TKey, TAmount>? Sum<TKey, TAmount>(
        IEnumerable<KeyValuePair<TKey, TAmount>>? first, IEnumerable<KeyValuePair<TKey, TAmount>>? second)
        where TKey : notnull
        where TAmount : INumber<TAmount>
    {
        if (first is null && second is null) return null;

        Dictionary<TKey, TAmount> sums = new(first ?? []);
        foreach ((TKey key, TAmount amount) in second ?? [])
            sums.CreateOrAdd(key, amount);
        return sums;
    }
}
