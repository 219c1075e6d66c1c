using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Warehouse;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    Task<RecycleResult> RecycleByRarity(RarityEnum rarity, bool force);
    Task<RecycleResult> RecycleItem(ulong itemId, bool force);
    Task<RecycleResult> RecycleManyItems(ulong itemId, bool force);
    Task DestroyItemAsync(ulong itemId);
    Task DestroyItemsAsync(ulong itemId);

    /// <summary>Reforges an item. The response does not contain the price, so the caller must pass it.</summary>
    Task ReforgeItemAsync(ulong itemId, ulong naniteId, IPrice price);
    void UpgradeTalisman(ulong itemId, ulong heroId, TalismanLocation talismanLocation, IEnumerable<ulong> items);
    void TutorialUpgradeTalisman(ulong itemId, ulong heroId, TalismanLocation talismanLocation, IEnumerable<ulong> items);
}

public sealed partial class ResponseHandlerModel
{
    public IRecycleResultReceivedModelInternal RecycleResultReceivedModel => Get<IRecycleResultReceivedModelInternal>();
}

// This part sends the requests that use up or change items in the warehouse.
public sealed partial class ClientSession
{
    /// <summary>
    /// Recycles all unlocked equipment of this rarity or lower. Does not open a reward window. The recycling window stays open, and
    /// messages show the resources gained.
    /// </summary>
    public Task<RecycleResult> RecycleByRarity(RarityEnum rarity, bool force) =>
        Recycle(Calls.RecycleByRarity, new Msg.RecycleByRarityArgs { Force = force, Rarity = (int)rarity }, opensReward: false);

    public Task<RecycleResult> RecycleItem(ulong itemId, bool force) =>
        Recycle(Calls.RecycleItem, new Msg.RecycleItemArgs { Force = force, ItemId = itemId });

    public Task<RecycleResult> RecycleManyItems(ulong itemId, bool force) =>
        Recycle(Calls.RecycleManyItems, new Msg.RecycleManyItemsArgs { Force = force, ItemId = itemId });

    public async Task DestroyItemAsync(ulong itemId)
    {
        Msg.DestroyItemResponse answer = await ExecuteAsync(Calls.DestroyItem, new(itemId));
        ChangeItemsContainer(Models.WarehouseModel, answer.InventoryChange);
    }

    public async Task DestroyItemsAsync(ulong itemId)
    {
        Msg.DestroyItemsResponse answer =
            await ExecuteAsync(Calls.DestroyItems, new(itemId));
        ChangeItemsContainer(Models.WarehouseModel, answer.InventoryChange);
    }

    public async Task ReforgeItemAsync(ulong itemId, ulong naniteId, IPrice price)
    {
        Msg.ReforgeItemResponce answer = await ExecuteAsync(Calls.ReforgeItem, new() { ItemId = itemId, NaniteId = naniteId });
        ChangeItemsContainer(Models.WarehouseModel, answer.InventoryChange);
        Models.WarehouseModel.ChangeItem(ItemFactory.GetEquipmentItem(answer.ResultItem));
        SubtractPrice(price);
    }

    public void UpgradeTalisman(ulong itemId, ulong heroId, TalismanLocation talismanLocation, IEnumerable<ulong> items) =>
        Send(Calls.UpgradeTalisman, DescribeUpgrade(itemId, heroId, talismanLocation, items));

    public void TutorialUpgradeTalisman(ulong itemId, ulong heroId, TalismanLocation talismanLocation, IEnumerable<ulong> items) =>
        Send(Calls.TutorialUpgradeTalisman, DescribeUpgrade(itemId, heroId, talismanLocation, items));

    /// <summary>
    /// Applies the new perks and stats of an upgraded talisman. The response contains no level, because the client has already added the
    /// experience points.
    /// </summary>
    [RemotingMethod(nameof(Pushes.UpgradeTalismanResponse))]
    public void UpgradeTalismanResponse(Msg.UpgradeTalismanResponse answer)
    {
        ChangeItemsContainer(Models.WarehouseModel, answer.ItemsChanges);
        Models.TalismanWindowModel.UpgradeTalismanDone();

        // Finds the hero who wears the talisman now. The player may have equipped or removed the talisman since the request, and the
        // response contains only its earlier location.
        IHero? owner =
            Models.TavernModel.FreeHeroes.FirstOrDefault(hero => hero.Talismans.Values.Any(worn => worn.Id == answer.TalismanId));
        TalismanItem talisman = owner is null
            ? Models.WarehouseModel.GetTalisman(answer.TalismanId)!
            : Models.TavernModel.GetHeroTalisman(owner.Id, answer.TalismanId);
        talisman.AddPerks(answer.Perks);
        if (answer.Stats.Count == 0) return;

        // Creates separate stat objects for the talisman and for the window that shows its new stats. The talisman changes its own objects
        // later, but the window must keep showing the stats of this upgrade.
        talisman.AddStatBonuses(answer.Stats.Select(StatFactory.CreateTalismanStat));
        Models.AddedStatsWindow.AddStatsArgs(new AddedStatsArgs(talisman, [.. answer.Stats.Select(StatFactory.CreateTalismanStat)]));
        Models.TalismanWindowModel.TryOpenAddedStatsWindow();
        if (owner is not null) Models.TavernModel.UpdateSelectedItemsStats();
    }

    private static Msg.UpgradeTalismanRequest DescribeUpgrade(
        ulong itemId, ulong heroId, TalismanLocation location, IEnumerable<ulong> items) =>
        new() { TalismanId = itemId, IdsToRemove = { items }, HeroId = heroId, TalismanLocation = (int)location };

    private async Task<RecycleResult> Recycle<TArgs>(Call<TArgs, Msg.RecycleResponse> call, TArgs args, bool opensReward = true)
    {
        Msg.RecycleResponse answer = await ExecuteAsync(call, args);
        var status = (RecycleResultEnum)answer.Status;
        if (status != RecycleResultEnum.Success) return new(status);

        if (opensReward) Models.RecycleResultReceivedModel.OnReceived(answer);
        ProcessSuccessRecycleResponse(answer);
        return new(status, answer.AddedResources.KeyedBy<ResourceEnum, float>(), answer.AddedCurrencies.KeyedBy<CurrencyEnum, int>());
    }

    private void ProcessSuccessRecycleResponse(Msg.RecycleResponse answer)
    {
        ReportCraftMaterial(EconomyGetCraftMaterial.CraftMaterialSourceEnum.salvage, answer.InventoryChangeResult);
        ChangeItemsContainer(Models.WarehouseModel, answer.InventoryChangeResult);
        SetBalances(answer.ChangedResources.KeyedBy<ResourceEnum, float>(), answer.ChangedCurrencies.KeyedBy<CurrencyEnum, int>());
        Models.WorkshopModel.AddRangeDrawings(answer.UnlockedDrawings.Select(DrawingFactory.Create));

        ReportCurrency(EconomyPlayerGetCurrency.SourceEnum.salvage, answer.AddedCurrencies);
        ReportResources(EconomyPlayerGetResource.SourceEnum.salvage, answer.AddedResources);
    }

    /// <summary>
    /// Sets the total amounts from the server. They do not include the payments that the server has not confirmed yet, so these payments
    /// are subtracted.
    /// </summary>
    private void SetBalances(IReadOnlyDictionary<ResourceEnum, float> resources, IReadOnlyDictionary<CurrencyEnum, int> currencies)
    {
        IPriceUnit[] unconfirmed = [.. Models.WalletModel.PendingPayments.SelectMany(payment => payment.Price.PriceUnits)];
        foreach ((ResourceEnum resource, float total) in resources)
        {
            int paid = unconfirmed.OfType<IResourcePriceUnit>().Where(unit => unit.ResourceType == resource).Sum(unit => unit.Amount);
            Models.PlayerResourcesModel.SetResources(resource, Math.Max(total - paid, 0));
        }

        foreach ((CurrencyEnum currency, int total) in currencies)
        {
            int paid = unconfirmed.OfType<ICurrencyPriceUnit>().Where(unit => unit.CurrencyType == currency).Sum(unit => unit.Amount);
            Models.PlayerCurrenciesModel.Set(currency, total - paid);
        }
    }
}
