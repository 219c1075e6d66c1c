using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Reward;

namespace Brassfold.Cinderlot.Model.Client;

// This part contains the methods that add what the player has received and subtract what he has paid. The handlers of most features call
// them.
public sealed partial class ClientSession
{
    private static void ChangeItemsContainer(IItemsHolder holder, Msg.ItemsHolderChangeMessage? change)
    {
        if (change is null) return;

        foreach (Msg.Item item in change.AddedItems) holder.AddItem(ItemFactory.GetItem(item));
        foreach (Msg.Item item in change.ChangedItems) holder.ChangeItem(ItemFactory.GetItem(item));
        foreach (Msg.Item item in change.RemovedItems) holder.RemoveItem(item.Id);
    }

    private static IEnumerable<KeyValuePair<int, float>> Amounts(IEnumerable<Msg.ResourceInfoResponse> resources, int sign = 1) =>
        resources.Select(resource => KeyValuePair.Create(resource.Type, sign * resource.Count));

    private static List<ICurrencyInfo> ToCurrencyInfos(IEnumerable<KeyValuePair<int, int>> amounts) =>
        [.. amounts.Select(entry => new CurrencyInfo((CurrencyEnum)entry.Key, entry.Value))];

    private static List<IResourceInfo> ToResourceInfos(IEnumerable<KeyValuePair<int, float>> amounts) =>
        [.. amounts.Select(entry => new ResourceInfo((ResourceEnum)entry.Key, (int)entry.Value))];

    private void AddReward(Msg.RewardResponse reward, RewardSourceEnum source, bool isTutorial = false)
    {
        List<Hero> heroes = AddSilently(reward);
        ShowReward(new RewardArgs(source)
        {
            HeaderKey = source == RewardSourceEnum.ArenaSeason ? "reward_label_season" : "",
            Items = [.. reward.RewardItemsToShow.Select(ItemFactory.GetItem)],
            Currency = ToCurrencyInfos(reward.RewardCurrencies),
            Resources = ToResourceInfos(reward.RewardResources),
            Heroes = [.. heroes],
            IsTutorial = isTutorial,
        });
    }

    /// <summary>Adds a reward to the player's data without opening the reward window.</summary>
    /// <returns>The heroes that were part of the reward.</returns>
    private List<Hero> AddSilently(Msg.RewardResponse reward)
    {
        ChangeItemsContainer(Models.WarehouseModel, reward.InventoryChangedItems);
        AddCurrencies(reward.RewardCurrencies);
        AddResources(reward.RewardResources);
        List<Hero> heroes = [.. reward.AddedHeroes.Select(ToHero)];
        Models.TavernModel.AddHeroesToFree(heroes);
        return heroes;
    }

    private void ShowReward(RewardArgs reward)
    {
        Models.RewardModel.AddRewardToQueue(reward);
        Models.AccessibilityStatesModel.TryOpen();
    }

    private void AddCurrencies(IEnumerable<KeyValuePair<int, int>> amounts)
    {
        foreach ((int currency, int amount) in amounts) Models.PlayerCurrenciesModel.Add((CurrencyEnum)currency, amount);
    }

    /// <summary>Adds resources even if they exceed the capacity, because the server has already added them.</summary>
    private void AddResources(IEnumerable<KeyValuePair<int, float>> amounts)
    {
        foreach ((int resource, float amount) in amounts)
            Models.PlayerResourcesModel.AddResources((ResourceEnum)resource, amount, force: true);
    }

    /// <summary>
    /// Subtracts the money and the resources of a price that was not paid in advance. If the price contains items, the item changes in the
    /// same response remove them.
    /// </summary>
    private void SubtractPrice(IPrice price)
    {
        foreach (IPriceUnit unit in price.PriceUnits)
        {
            if (unit is ICurrencyPriceUnit money) Models.PlayerCurrenciesModel.Substruct(money.CurrencyType, money.Amount);
            if (unit is IResourcePriceUnit stock) SubtractResource(stock.ResourceType, stock.Amount);
        }
    }

    /// <summary>
    /// Subtracts a resource. If the client has less than this amount, subtracts all of it and only logs a warning, so that the rest of the
    /// response is applied.
    /// </summary>
    private void SubtractResource(ResourceEnum resource, float amount)
    {
        float available = Models.PlayerResourcesModel.Resources[resource].Value;
        if (available < amount) Log.Warning($"The server has subtracted {amount} {resource}, but the client has only {available}");
        Models.PlayerResourcesModel.Subtract(resource, Math.Min(available, amount));
    }

    /// <summary>Confirms a price that was paid in advance with this <paramref name="spendId"/>.</summary>
    private void ConfirmSpending(long spendId, Msg.PriceMessage? charged, string marker) =>
        Models.WalletModel.ConfirmSpending(
            spendId, new Payment(charged is null ? new Price.Price([]) : PriceFactory.GetPrice(charged), marker));
}
