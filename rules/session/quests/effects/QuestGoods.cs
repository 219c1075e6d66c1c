using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib;

/// <summary>
/// Gives items, currencies and resources of a quest to the player or takes them, and reports the changes in the quest's step.
/// </summary>
/// <remarks>
/// Rewards and gifts always fit, because they can overfill the warehouse and the stores. If a quest takes more than the player has, for
/// example after an update of the quests, it takes only what he has. An exception would not stop the quest, but its other effects, such as
/// new workers and designs, would be lost.
/// </remarks>
internal sealed class QuestGoods(Player player, ItemFactory itemFactory)
{
    /// <summary>
    /// Stores the reward that the player gets at the end of the quest. If an earlier step has already stored items, currencies or
    /// resources, this step replaces only the kinds that it contains itself.
    /// </summary>
    public void AnnounceReward(QuestInfo step)
    {
        if (step.AddedRewardItemKeys is null) return;

        var goods = new GoodsList(step.AddedRewardItemKeys);
        QuestInfo record = InfoOf(step);
        if (MakeItems(goods) is { Count: > 0 } items) record.SetAddedRewardItems(items);
        if (goods.Currencies.Count > 0) record.SetAddedRewardCurrencies(goods.Currencies);
        if (goods.Resources.Count > 0) record.SetAddedRewardResources(goods.Resources);

        // The client replaces the reward in its quest log, so the step must contain the complete reward.
        if (record.AddedRewardItems is { } pieces) step.SetAddedRewardItems(pieces.Items);
        if (record.AddedRewardCurrencies is { } currencies) step.SetAddedRewardCurrencies(currencies);
        if (record.AddedRewardResources is { } resources) step.SetAddedRewardResources(resources);
    }

    public void Transfer(QuestInfo step)
    {
        if (step.State == QuestStateEnum.Complete) PayReward(step, InfoOf(step));
        if (step.GivenItemKeys is not null) Give(step, new GoodsList(step.GivenItemKeys));
        if (step.ConsumedItemKeys is not null) Take(step, new GoodsList(step.ConsumedItemKeys));
    }

    private QuestInfo InfoOf(QuestInfo step) => player.Quests.Find(step.ID)!.Info;

    private List<Item> MakeItems(GoodsList goods) =>
    [
        .. from pair in goods.Items
           select itemFactory.Create(pair.Key, pair.Value, player.IdGenerator, player.Workshop.Blacksmith.Level, player.Random),
    ];

    private void PayReward(QuestInfo step, QuestInfo promised)
    {
        if (promised.AddedRewardItems?.Items is { Count: > 0 } items)
        {
            Store(step, items);
            step.SetRewardedItems(items);
        }

        if (promised.AddedRewardCurrencies is { Count: > 0 } currencies)
        {
            player.Currencies.Add(currencies, out _);
            step.SetRewardedCurrencies(currencies);
        }

        if (promised.AddedRewardResources is { Count: > 0 } resources)
        {
            player.ResourcesHolder.Add(resources, force: true);
            step.SetRewardedResources(resources);
        }
    }

    private void Give(QuestInfo step, GoodsList goods)
    {
        if (MakeItems(goods) is { Count: > 0 } items)
        {
            Store(step, items);
            step.SetGivenItems(items);
        }

        if (goods.Currencies.Count > 0)
        {
            player.Currencies.Add(goods.Currencies, out Currencies.AddResult result);
            step.SetGivenCurrencies(result.AddedCurrencies);
        }

        if (goods.Resources.Count > 0)
        {
            player.ResourcesHolder.Add(goods.Resources, force: true);
            step.SetGivenResources(goods.Resources);
        }
    }

    private void Store(QuestInfo step, IEnumerable<Item> items)
    {
        player.Inventory.Put(items, out ItemsHolder.PutResult[] results, force: true);
        step.SetInventoryChanges(results);
    }

    private void Take(QuestInfo step, GoodsList goods)
    {
        foreach ((string key, int amount) in goods.Items)
            TakeItems(step, key, amount);

        foreach ((CurrencyEnum currency, int amount) in goods.Currencies)
        {
            int taken = Math.Min(amount, player.Currencies.Get(currency));
            if (taken == 0) continue; // the dialogue would show the 0
            player.Currencies.Subtract(currency, taken, $"{step.ID} quest", out Currencies.SubtractResult result);
            step.SetConsumedCurrencies(result.SubtractedCurrencies);
        }

        foreach ((ResourceEnum resource, float amount) in goods.Resources)
        {
            float taken = Math.Min(amount, player.ResourcesHolder.Resources[resource].Amount);
            if (taken < 1) continue; // the dialogue rounds down, so it would show 0
            player.ResourcesHolder.Subtract(resource, taken);
            step.SetConsumedResources([new(resource, taken)]);
        }
    }

    /// <summary>
    /// Takes items from the player for a quest. On the map, they come from the trunk first, and the rest from the warehouse.
    /// </summary>
    private void TakeItems(QuestInfo step, string key, int amount)
    {
        ItemsHolder? trunk = player.CarOnMap?.Trunk.Items;
        int fromTrunk = Math.Min(amount, trunk?.Peek(key) ?? 0);
        int fromWarehouse = Math.Min(amount - fromTrunk, player.Inventory.Count(key));

        if (fromTrunk > 0) step.SetCarChanges(TakeFrom(trunk!, fromTrunk));
        if (fromWarehouse > 0)
            step.SetInventoryChanges(TakeFrom(player.Inventory.GetItemsHolder(player.Inventory.Get(key).ItemType), fromWarehouse));

        ItemsHolder.TakeResult TakeFrom(ItemsHolder holder, int wanted)
        {
            var changes = new ItemsHolder.TakeResult();
            while (wanted > 0)
            {
                ItemsHolder.TakeResult result;
                Item taken = holder.Find(key) is StackableItem ? holder.Take(key, wanted, out result) : holder.Take(key, out result);
                step.SetConsumedItems([taken]);
                changes.Add(result);
                wanted -= taken.Units;
            }

            return changes;
        }
    }
}
