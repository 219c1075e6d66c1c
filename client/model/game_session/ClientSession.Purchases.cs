using Brassfold.Cinderlot.Model.Creatures.Hero;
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

        foreach (Msg.ItemsHolderChangeMessage change in goods.InventoryChange) ChangeItemsContainer(Models.WarehouseModel, change);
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
            Items = [.. goods.InventoryChange.SelectMany(change => change.AddedItems).Concat(goods.FakeItems).Select(ItemFactory.GetItem)],
            Resources = ToResourceInfos(goods.AddedResources),
            Currency = ToCurrencyInfos(goods.AddedCurrencies),
            Heroes = [.. heroes],
        });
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
