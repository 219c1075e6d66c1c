using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Shop;

namespace Brassfold.Cinderlot.Model.Shop;

// This part rewards the player for watching a video, with new offers or some gems.
public sealed partial class ShopModel
{
    private const int AnswerMilliseconds = 5_000;

    private readonly AdAvailability hardCurrencyAd = new(advertisement, adCooldown);
    private readonly AdAvailability refreshAd = new(advertisement, adCooldown);
    private readonly ModelItem<bool> hardCurrencyAdVisible = new(false);

    public IReadOnlyModelItem<bool> HardCurrencyAdVisible => hardCurrencyAdVisible;

    public IReadOnlyModelItem<bool> RefreshAdVisible => refreshAd.IsAvailable;

    public void Tick()
    {
        // The button that offers gems for a video is updated here, because the story can unlock it without raising an event.
        UpdateHardCurrencyAdVisible();
        RenewDailyOffers();
    }

    public void UpdateHardCurrencyAdCooldown(string advertismentID, long cooldown, long globalCooldown) =>
        hardCurrencyAd.Update(advertismentID, cooldown, globalCooldown);

    public void UpdateHardCurrencyAdCooldown(int amount, string advertismentID, long cooldown, long globalCooldown)
    {
        toasts.Send("town_adhard_recive_txt", amount);
        UpdateHardCurrencyAdCooldown(advertismentID, cooldown, globalCooldown);
    }

    public void UpdateRefreshAdCooldown(string advertismentID, long cooldown, long globalCooldown) =>
        refreshAd.Update(advertismentID, cooldown, globalCooldown);

    public void ShowRefreshAdConfirmation() => windows.Event(ShopEntryState.ConfirmationAds);

    public void ShowRefreshAd() => refreshAd.Show(AdvertismentPlacement.ads_shop_refresh, () => client.Session.ForceRefreshShopForAds());

    public void SendAdsDecline() => client.Session.ForceRefreshShopSkipAds();

    public void ShowHardCurrencyAdConfirmation() => windows.Event(DowntownEntryState.CurrencyAdConfirmation);

    public void ShowHardCurrencyAd()
    {
        if (!hardCurrencyAd.IsAvailable.Value) return;

        hardCurrencyAd.Show(AdvertismentPlacement.ads_town_hard, () =>
        {
            client.Session.GetHardForAds();

            // The server does not respond if the cooldown is not over by its own clock. In this case, the timer unlocks the button.
            timers.SetupOneTimeTimer(hardCurrencyAd.StopWaiting, AnswerMilliseconds);
        });
    }

    private void UpdateHardCurrencyAdVisible() =>
        hardCurrencyAdVisible.Set(hardCurrencyAd.IsAvailable.Value && tutorial.IsCanShowHardForAds);
}
