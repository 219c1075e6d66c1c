using System.Diagnostics.CodeAnalysis;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Fsm.Shop;

namespace Brassfold.Cinderlot.Model.Shop;

// This part manages the special offers. An offer may have to wait until it becomes active. It is then shown, and expires later.
public sealed partial class ShopModel
{
    private readonly List<SpecialOffer> notActivatedSpecialOffers = [];
    private readonly ModelItemList<SpecialOffer> specialOffers = [];
    private readonly Dictionary<string, SpecialOfferGroup> specialOfferGroups = [];
    private readonly TimerModel dailyOffersRefresh = new(clock);
    private TimeSpan specialOfferDisplayInterval;

    public IReadOnlyModelItemList<ISpecialOffer> SpecialOffers => specialOffers;

    public int SpecialOffersDisplayAmountMax { get; private set; }

    public Action? ShowOffers { get; set; }

    public Func<bool>? CheckOffers { get; set; }

    public void AddSpecialOffer(SpecialOffer offer)
    {
        if (notActivatedSpecialOffers.Concat(specialOffers).Any(existing => existing.Key == offer.Key)) return;

        if (offer.IsActive)
        {
            PutOnSale(offer);
            return;
        }

        offer.SetActivatingTimer(timers.SetupOneTimeTimer(() => Activate(offer), offer.ActivatingDelayMilliseconds));
        notActivatedSpecialOffers.Add(offer);
    }

    public void SpecialOfferShown(ulong id)
    {
        SpecialOffer offer = specialOffers.Single(existing => existing.Id == id);
        if (!offer.TimerSet) StartEndTimer(offer);
        offer.SetWasShown(true);

        client.Session.SpecialOfferShown(id);
        PlayerPrefsWrapper.SetSpecialOfferShowTime(clock.GetUtcNow().UtcTicks);
        OxmireAnalytics.Report(() => new DebugSpecialOfferShow(offer.Key));
    }

    public void ShowSpecialOfferPopup(ulong offerId, OfferShowEnum source)
    {
        SpecialOffer offer = specialOffers.Single(existing => existing.Id == offerId);
        specialOfferPopup.SetOffer(offer);
        windows.Event(ShopEntryState.ShowSpecialOfferPopup);
        OxmireAnalytics.Report(() => new MonetizationOfferShown(offer.Key, source));
    }

    // Whether enough time has passed since the last special offer. If the clock was fast at that time, the difference is negative. Its
    // absolute value is used, so that the next offer does not come much too late.
    public bool SpecialOfferDisplayCooldownReady() =>
        Math.Abs(clock.GetUtcNow().UtcTicks - PlayerPrefsWrapper.GetSpecialOfferShowTime()) >= specialOfferDisplayInterval.Ticks;

    public ISpecialOffer GetSpecialOfferActiveOnGroup(ISpecialOffer offer) => GroupOf(offer).GetActiveOffer();

    public bool IsSpecialOfferActiveInGroup(ISpecialOffer offer) => offer.GroupInfo is null || offer == GetSpecialOfferActiveOnGroup(offer);

    public bool IsSpecialOfferHasGroupReplacement(ISpecialOffer offer, [NotNullWhen(true)] out ISpecialOffer? replacement)
    {
        replacement = offer.GroupInfo is not null && GroupOf(offer).HasAny() ? GetSpecialOfferActiveOnGroup(offer) : null;
        return replacement is not null;
    }

    public IEnumerable<int> GetSpecialOfferGroupInactiveOffers(ISpecialOffer offer) => GroupOf(offer).GetInactiveOffers();

    public SpecialOffer GetSpecialOfferGroupMember(ISpecialOffer offer, int index) => GroupOf(offer).GetOffer(index);

    private void SetSpecialOffersStartData(ShopStartData data)
    {
        specialOfferPopup.SetStartData();
        specialOfferDisplayInterval = data.SpecialOfferDisplayInterval;
        SpecialOffersDisplayAmountMax = data.SpecialOffersDisplayAmountMax;

        // Each offer is removed from its group first and then from the list. A listener of the list therefore never finds a removed offer
        // in a group.
        while (specialOffers is [var first, ..]) RemoveSpecialOffer(first);
        specialOfferGroups.Clear();
        foreach (SpecialOffer waiting in notActivatedSpecialOffers) waiting.SetActivatingTimer(null);
        notActivatedSpecialOffers.Clear();

        foreach (SpecialOffer offer in data.SpecialOffers) AddSpecialOffer(offer);
    }

    private void RenewDailyOffers()
    {
        if (dailyOffersRefresh.Interval == TimeSpan.Zero || !dailyOffersRefresh.IsReady) return;
        if (!client.IsSessionExist || !client.Session.IsPlayerLoaded) return;

        Log.Info("SENDING UPDATE DAILY OFFER");
        dailyOffersRefresh.Shift();

        // Removes yesterday's offers before the client requests new ones, because the new offers have the same keys. The client calculates
        // their end from the remaining time that the server has sent, so it can be slightly late. Offers that expire within the next second
        // are therefore removed, too.
        DateTime justAhead = clock.GetLocalNow().DateTime.AddSeconds(1);
        foreach (SpecialOffer offer in specialOffers.Where(existing => existing.DailyOffer).ToArray())
            if (offer.EndTimer.Value?.NextTickDateTime <= justAhead)
                End(offer);
        client.Session.UpdateDailyOffers();
    }

    private void Activate(SpecialOffer offer)
    {
        if (!notActivatedSpecialOffers.Remove(offer)) return;
        offer.IsActive = true;
        client.Session.SpecialOfferActivatingTimeExpired(offer.Id);
        PutOnSale(offer);
    }

    private void PutOnSale(SpecialOffer offer)
    {
        if (offer.TimerSet) StartEndTimer(offer);
        if (offer.GroupInfo is { } info)
        {
            specialOfferGroups.TryAdd(info.ID, new SpecialOfferGroup(info.ID));
            GroupOf(offer).AddOffer(offer);
        }

        specialOffers.Add(offer);
    }

    private void StartEndTimer(SpecialOffer offer) =>
        offer.SetEndTimer(timers.SetupOneTimeTimer(() => End(offer), offer.DurationMilliseconds));

    private void End(SpecialOffer offer)
    {
        RemoveOffer(offer.Id);
        if (specialOfferPopup.SpecialOffer.Value?.Id == offer.Id) specialOfferPopup.Close();
        client.Session.SpecialOfferEndTimeExpired(offer.Id);
        OxmireAnalytics.Report(() => new DebugSpecialOfferExpire(offer.Key));
    }

    private void RemoveSpecialOffer(SpecialOffer offer)
    {
        offer.DestroyTimer();
        if (offer.GroupInfo is not null) GroupOf(offer).RemoveOffer(offer);
        specialOffers.Remove(offer);
    }

    private SpecialOfferGroup GroupOf(ISpecialOffer offer)
    {
        string id = offer.GroupInfo?.ID ?? throw new InvalidOperationException($"Offer '{offer.Key}' has no group");
        return specialOfferGroups.GetValueOrDefault(id) ?? throw new InvalidOperationException($"Offer group '{id}' not found in shop");
    }
}
