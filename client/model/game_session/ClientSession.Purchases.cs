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
    /// <summary>Claims today's reward of a subscription. Does not change any model, so the caller must apply the result.</summary>
    Task<ISubscriptionItem> GetSubscriptionsRewardsAsync(string subsKey);
}

public sealed partial class ResponseHandlerModel
{
    public ISubscriptionsModel SubscriptionsModel => Get<ISubscriptionsModel>();

    public IClientSettingsStorage ClientSettings => Get<IClientSettingsStorage>();
}

/// <summary>A purchased offer and the goods that it has delivered.</summary>
public sealed record Consumation(ulong OfferID, bool Removed, Msg.ConsumeOfferResultMessage ConsumeOfferResult);

// This part delivers purchased offers, at once or on several days.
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
        Msg.ConsumeOfferResultMessage delivery = consumation.ConsumeOfferResult;

        List<Msg.Item> items = [];
        foreach (Msg.ItemsHolderChangeMessage change in delivery.InventoryChange)
        {
            items.AddRange(change.AddedItems.Concat(change.ChangedItems.Select(GetGrowth).Where(growth => growth.Count > 0)));
            ChangeItemsContainer(Models.WarehouseModel, change);
        }

        AddResources(delivery.AddedResources);
        AddCurrencies(delivery.AddedCurrencies);
        if (delivery.UnlockedDrawings.Count > 0)
            Models.WorkshopModel.AddRangeDrawings(delivery.UnlockedDrawings.Select(DrawingFactory.Create));
        List<Hero> heroes = [.. delivery.AddedCharacers.Select(ToHero)];
        Models.TavernModel.AddHeroesToFree(heroes);
        if (delivery.ServiceConsumeResult is { Type: (int)ServiceConsumeResultMessageEnum.ManorSpeedup } speedup)
            Models.ManorModel.DeliveryIntervalChange(new TimeSpan(speedup.ManorTickInterval));
        AddSubscriptions(delivery.AddedSubscriptions);

        // Offers for coins and gems open no reward window. Only packs of gems and special offers do.
        if (!Models.ShopModel.TryGetOffer(consumation.OfferID, out Offer? offer) || offer is CommonOffer) return;
        ShowReward(new RewardArgs(offer is HardOffer ? RewardSourceEnum.ShopHard : RewardSourceEnum.Specialoffer)
        {
            HeaderKey = offer.Key + "_name",
            GraphicsKey =
                offer is HardOffer { OfferContent: [IHardOfferContent pack, ..] } ? HardOfferContent.IconPath(pack.GraphicsKey) : null,
            Items = [.. items.Concat(delivery.FakeItems).Select(ItemFactory.GetItem)],
            Resources = ToResourceInfos(delivery.AddedResources),
            Currency = ToCurrencyInfos(delivery.AddedCurrencies),
            Heroes = [.. heroes],
        });
    }

    /// <summary>Returns a copy of the stack. Its count is the number of items that will be added to the stack in the warehouse.</summary>
    private Msg.Item GetGrowth(Msg.Item stack)
    {
        Msg.Item growth = stack.Clone();
        growth.Count -= Models.WarehouseModel.Items.FirstOrDefault(item => item.Id == stack.Id)?.Units ?? 0;
        return growth;
    }

    /// <summary>Applies a purchase in the shop, for the game's currencies or for real money.</summary>
    private void CompletePurchase(Consumation bought)
    {
        IShopModelInternal shop = Models.ShopModel;
        shop.PurchaseCompleted(bought.OfferID);
        ProcessConsumeOfferResult(bought);
        if (bought.Removed) shop.RemoveOffer(bought.OfferID);
    }

    /// <summary>
    /// Reports a purchase for real money to analytics. For each of the player's first three purchases, also reports its number.
    /// </summary>
    /// <param name="offerId">The purchased offer.</param>
    /// <param name="number">
    /// How many times the player has paid real money, including this purchase. The server can only estimate repeated purchases of a pack.
    /// </param>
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
    /// Adds the reward for the first binding of a social account. If the index is not 0, the server has paid no reward, and this method
    /// does nothing.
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
