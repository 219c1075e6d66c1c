using System.Globalization;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Subscriptions;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    /// <summary>Claims today's reward. No model is changed: the one entry of the result says what was granted.</summary>
    Task<ISubscriptionItem> GetSubscriptionsRewardsAsync(string subsKey);
}

public sealed partial class ResponseHandlerModel
{
    public ISubscriptionsModel SubscriptionsModel => Get<ISubscriptionsModel>();

    public IClientSettingsStorage ClientSettings => Get<IClientSettingsStorage>();
}

/// <summary>An offer that was bought, and what it delivered.</summary>
public sealed record Consumation(ulong OfferID, bool Removed, Msg.ConsumeOfferResultMessage ConsumeOfferResult);

// What an offer delivers, at once or day by day.
public sealed partial class ClientSession
{
    public async Task<ISubscriptionItem> GetSubscriptionsRewardsAsync(string subsKey)
    {
        DateTime midnight = Models.Clock.GetLocalNow().Date;
        long localDate = (midnight - Models.Clock.LocalTimeZone.GetUtcOffset(midnight)).Ticks;
        Msg.SubscriptionResponse answer = await ExecuteAsync(Calls.ConfirmSubscriptionRewards, new(subsKey, localDate));
        return SubscriptionsFactory.GetGranted(answer, Models.Clock);
    }

    internal void ProcessConsumeOfferResult(Consumation consumation)
    {
        Log.Info($"[{nameof(ProcessConsumeOfferResult)}] consuming {consumation}");
        Msg.ConsumeOfferResultMessage goods = consumation.ConsumeOfferResult;

        List<Msg.Item> things = [];
        foreach (Msg.ItemsHolderChangeMessage change in goods.InventoryChange)
        {
            things.AddRange(change.AddedItems.Concat(change.ChangedItems.Select(GetGrowth).Where(growth => growth.Count > 0)));
            ChangeItemsContainer(Models.WarehouseModel, change);
        }

        AddResources(goods.AddedResources);
        AddCurrencies(goods.AddedCurrencies);
        if (goods.UnlockedDrawings.Count > 0) Models.WorkshopModel.AddRangeDrawings(goods.UnlockedDrawings.Select(DrawingFactory.Create));
        List<Hero> heroes = [.. goods.AddedCharacers.Select(ToHero)];
        Models.TavernModel.AddHeroesToFree(heroes);
        if (goods.ServiceConsumeResult is { Type: (int)ServiceConsumeResultMessageEnum.ManorSpeedup } speedup)
            Models.ManorModel.DeliveryIntervalChange(new TimeSpan(speedup.ManorTickInterval));
        AddSubscriptions(goods.AddedSubscriptions);

        // Only packs and special offers are celebrated with a window.
        if (!Models.ShopModel.TryGetOffer(consumation.OfferID, out Offer? offer) || offer is CommonOffer) return;
        ShowReward(new RewardArgs(offer is HardOffer ? RewardSourceEnum.ShopHard : RewardSourceEnum.Specialoffer)
        {
            HeaderKey = offer.Key + "_name",
            GraphicsKey =
                offer is HardOffer { OfferContent: [IHardOfferContent pack, ..] } ? HardOfferContent.IconPath(pack.GraphicsKey) : null,
            Items = [.. things.Concat(goods.FakeItems).Select(ItemFactory.GetItem)],
            Resources = ToResourceInfos(goods.AddedResources),
            Currency = ToCurrencyInfos(goods.AddedCurrencies),
            Heroes = [.. heroes],
        });
    }

    /// <summary>As much of a stack as is about to join what the warehouse holds of it.</summary>
    private Msg.Item GetGrowth(Msg.Item stack)
    {
        Msg.Item growth = stack.Clone();
        growth.Count -= Models.WarehouseModel.Items.FirstOrDefault(item => item.Id == stack.Id)?.Units ?? 0;
        return growth;
    }

    /// <summary>Takes over what the shop has sold, for money of the game or for real money.</summary>
    private void CompletePurchase(Consumation bought)
    {
        IShopModelInternal shop = Models.ShopModel;
        shop.PurchaseCompleted(bought.OfferID);
        ProcessConsumeOfferResult(bought);
        if (bought.Removed) shop.RemoveOffer(bought.OfferID);
    }

    /// <summary>Tells the analytics what a store has sold, and the player's first three purchases once more by their number.</summary>
    /// <param name="offerId">What it was.</param>
    /// <param name="number">1 for the first time that the player has paid real money.</param>
    private void ReportSale(ulong offerId, int number)
    {
        if (!Models.ShopModel.TryGetOffer(offerId, out Offer? offer)) return;
        if (offer.Price.PriceUnits is not [IRealPriceUnit price]) return;

        PurchasedProduct product = price.PriceReceived.Value
            ? new(offer.Key, price.LocalizedPrice.Value, price.IsoCurrencyCode.Value!)
            : new(offer.Key, price.DefaultPrice, "USD");
        OxmireAnalytics.LogIAP(product);
        OxmireAnalytics.Report(() => new MonetizationAllRevenue(product, Models.ClientSettings.GetConversionRate(product.IsoCurrencyCode)));
        if (number == 1) OxmireAnalytics.Report(() => new PubFirstPurchase());
        if (number > 3) return;

        string player = Common.PlayerPrefsWrapper.Credentials.Id.ToString(CultureInfo.InvariantCulture);
        OxmireAnalytics.Report(() => new PlayerInAppPurchaseEvent(player, number, offer.Key));
    }

    private void AddSubscriptions(IEnumerable<Msg.SubscriptionResponse> subscriptions) =>
        Models.SubscriptionsModel.AddSubscriptions(SubscriptionsFactory.GetSubscriptions(subscriptions, Models.Clock));

    private void SetSubscriptionsStartData(IEnumerable<Msg.SubscriptionResponse> subscriptions) =>
        Models.SubscriptionsModel.InitData(SubscriptionsFactory.GetSubscriptions(subscriptions, Models.Clock));

    /// <summary>
    /// The server answers the first binding of the social account with index 0, and has paid what the shop promised for it.
    /// </summary>
    private void SetReward(int rewardIndex)
    {
        if (rewardIndex != 0) return;

        Log.Info("FB reward receiaved");
        KeyValuePair<int, int>[] gift =
        [
            .. Models.ShopModel.FbRewardContent.OfType<ICurrencyOfferContent>()
                .Select(content => KeyValuePair.Create((int)content.CurrencyType, content.Amount)),
        ];
        AddCurrencies(gift);
        ShowReward(new RewardArgs(RewardSourceEnum.SocialBind) { HeaderKey = "reward_label_key", Currency = ToCurrencyInfos(gift) });
    }
}
