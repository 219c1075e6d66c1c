using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Tavern;
using static Brassfold.Cinderlot.Model.Price.Price;

namespace Brassfold.Cinderlot.Model.Hospital;

/// <summary>
/// Keeps fallen heroes until they have recovered or the player has healed them for gems or a video. Then returns them to the tavern.
/// </summary>
public sealed class HospitalModel(
    IClient client,
    IMessageWithPriceInfo messageInfo,
    INestedStateMachine windows,
    ISoundManagerReceiver sounds,
    IWallet wallet,
    ITavernModelInternal tavern,
    IAdvertisement advertisement,
    IAdCooldownModelInternal adCooldown,
    TimeProvider clock) : IHospitalModelInternal, ITickable, ISoundEventSource
{
    private readonly ModelItemList<HospitalHero> heroes = [];
    private readonly ModelItemList<INewNotificationEntity> newHeroes = [];
    private readonly ModelItem<bool> canInteract = new(true);
    private readonly HashSet<ulong> leaving = [];
    private readonly ModelItem<IPrice?> selectedHeroHealPrice = new(null);
    private readonly ModelItem<IPrice?> healAllPrice = new(null);
    private readonly AdAvailability ads = new(advertisement, adCooldown);
    private readonly TimerModel updateTimer = new(clock, TimeSpan.FromSeconds(1));
    private float reviveCostLogBase;
    private float reviveAdTreshold;
    private float baseReviveCost;
    private int lastPrice;

    // Stored as an ID, because a reconnect replaces the hero by a new object.
    private ulong selectedHeroId;

    public IReadOnlyModelItemList<IHospitalHero> Heroes => heroes;
    public IReadOnlyModelItem<IPrice?> SelectedHeroHealPrice => selectedHeroHealPrice;
    public IReadOnlyModelItem<IPrice?> HealAllPrice => healAllPrice;
    public IReadOnlyModelItem<bool> CanInteract => canInteract;
    public IReadOnlyModelItem<bool> AdsAvailable => ads.IsAvailable;
    public NewNotificationEntityEnum NewNotificationEntityType => NewNotificationEntityEnum.HospitalHero;
    public IReadOnlyModelItemList<INewNotificationEntity> NewNotificationEntities => newHeroes;

    private bool SelectedHeroIsHealing => Find(selectedHeroId) is { Timer.IsReady: false };

    public void SetStartData(IEnumerable<HospitalHero> heroes, float reviveCostLogBase, float reviveAdTreshold, float baseReviveCost)
    {
        // The constants must be set first, because the listeners of the hero list request the prices.
        this.reviveCostLogBase = reviveCostLogBase;
        this.reviveAdTreshold = reviveAdTreshold;
        this.baseReviveCost = baseReviveCost;
        leaving.Clear();
        canInteract.Set(true);
        UpdateHeroes(heroes);
    }

    public void UpdateHeroes(IEnumerable<HospitalHero> heroes)
    {
        this.heroes.Set([.. heroes]);
        newHeroes.Set([.. this.heroes.Select(patient => patient.Hero)]);
        UpdateHealAllPrice();
    }

    public void AdsAvailabilityTimeUpdate(string advertismentID, long cooldown, long globalCooldown) =>
        ads.Update(advertismentID, cooldown, globalCooldown);

    public void Tick()
    {
        // Checks the hospital when the timer is ready. If the device's clock was set back, the start of the timer is in the future. The
        // hospital is then checked at once, because the timer would not be ready for a long time.
        if (!updateTimer.IsReady && updateTimer.TimeToStart == TimeSpan.Zero) return;

        updateTimer.Restart();
        CheckForHealed();
        UpdateHealAllPrice();
        UpdatePopups();
    }

    public IPrice GetHeroHealPrice(ulong id) => InHardCurrency(Find(id) is { } patient ? GetHeroHealPriceAmount(patient) : 0);

    public bool IsCanHealForAds(IHospitalHero info) => info.Timer.TimeLeft.TotalMinutes < reviveAdTreshold;

    public void HealHero(IHero hero, IPrice price)
    {
        selectedHeroId = hero.Id;
        selectedHeroHealPrice.Set(price);
        AskForConfirmation("hospital_heal_hard_confirmation_label", "hospital_heal_hard_confirmation_message", price);
        windows.Event(HospitalEntryState.ConfirmHealForHard);
    }

    public void HealHeroForAds(IHero hero)
    {
        selectedHeroId = hero.Id;
        selectedHeroHealPrice.Set(GetHeroHealPrice(hero.Id));
        windows.Event(HospitalEntryState.ConfirmHealForAds);
    }

    public void HealAll()
    {
        AskForConfirmation(
            "hospital_heal_all_confirmation_label", "hospital_heal_all_confirmation_message", healAllPrice.Value ?? InHardCurrency(0));
        windows.Event(HospitalEntryState.ConfirmHealAll);
    }

    public void HealHeroForHardComfirm()
    {
        // A hero who has recovered is already leaving, so the server would reject a payment for him.
        if (!canInteract || !SelectedHeroIsHealing || selectedHeroHealPrice.Value is not { } price) return;

        if (!wallet.CanPay(price))
        {
            windows.Event(HospitalEntryState.ToShop);
            return;
        }

        LockUntilReleased(selectedHeroId);
        client.Session.HealHero(selectedHeroId, wallet.Spend(new Payment(price, Spendings.Hospital.HealHero)));
    }

    public void HealAllComfirm()
    {
        if (!canInteract || healAllPrice.Value is not { } price) return;

        LockUntilReleased(heroes.Select(patient => patient.Hero.Id));
        client.Session.HealAll(wallet.Spend(new Payment(price, Spendings.Hospital.HealAll)));
    }

    public void ShowAdsVideo()
    {
        ulong heroId = selectedHeroId;
        if (Find(heroId) is null) return;

        ads.Show(AdvertismentPlacement.ads_hospital_revive, () =>
        {
            LockUntilReleased(heroId);
            client.Session.HealHeroForAds(heroId);
        });
    }

    public void CompleteHealing(ulong id)
    {
        leaving.Remove(id);
        Discharge(Find(id) is { } patient ? [patient] : []);
    }

    public void HealAllCompleted()
    {
        leaving.Clear();
        Discharge([.. heroes]);
    }

    private HospitalHero? Find(ulong id) => heroes.FirstOrDefault(patient => patient.Hero.Id == id);

    /// <summary>
    /// Locks the hospital until these heroes have left, because the server would reject a payment for a hero who has already left.
    /// </summary>
    private void LockUntilReleased(params IEnumerable<ulong> ids)
    {
        leaving.UnionWith(ids);
        canInteract.Set(false);
    }

    private int GetHeroHealPriceAmount(HospitalHero patient) =>
        SkipPrices.Healing(patient.Timer.TimeLeft, baseReviveCost, reviveCostLogBase);

    private void AskForConfirmation(string titleKey, string textKey, IPrice price)
    {
        messageInfo.CurrencyType = CurrencyEnum.Hard;
        messageInfo.Price.Set(price);
        messageInfo.Show(titleKey, textKey);
    }

    private void Discharge(HospitalHero[] healed)
    {
        canInteract.Set(leaving.Count == 0); // stays locked if other heroes are still leaving
        foreach (HospitalHero patient in healed)
        {
            heroes.Remove(patient);
            newHeroes.Remove(patient.Hero);
            patient.Hero.ResetHealth();
            tavern.AddHeroesToFree(patient.Hero);
        }

        UpdateHealAllPrice();
        if (healed.Length > 0) sounds.RaiseEvent(this, AllSounds.Play.Downtown.HospitalHeal);
    }

    private void CheckForHealed()
    {
        ulong[] due = [.. heroes.Where(patient => patient.Timer.IsReady).Select(patient => patient.Hero.Id)];
        if (due.Length > 0 && client.IsSessionExist && client.Session.IsPlayerLoaded) client.Session.ReturnHero(due);
    }

    private void UpdateHealAllPrice()
    {
        int total = heroes.Sum(GetHeroHealPriceAmount);
        if (total == lastPrice) return;

        lastPrice = total;
        healAllPrice.Set(InHardCurrency(total));
    }

    /// <summary>Updates the price in an open window as time passes. Closes the window when its heroes have recovered.</summary>
    private void UpdatePopups()
    {
        switch (windows.CurrentState)
        {
            case ConfirmHealForHardDialogState or HospitalConfirmationAdsState when SelectedHeroIsHealing:
                selectedHeroHealPrice.Set(GetHeroHealPrice(selectedHeroId));
                messageInfo.Price.Set(selectedHeroHealPrice.Value);
                break;
            case ConfirmHealAllDialogState when heroes.Any(patient => !patient.Timer.IsReady):
                messageInfo.Price.Set(healAllPrice.Value);
                break;
            case ConfirmHealForHardDialogState or HospitalConfirmationAdsState or ConfirmHealAllDialogState:
                windows.Event(ClosableState.CloseButton);
                break;
        }
    }
}
