/*
 * Drives the hospital screen: it mirrors the model's patients as view-models, forwards the
 * player's commands to the model and refreshes the heal prices. Entering the state refreshes the
 * prices and marks the new entries as seen. After that, Tick refreshes the prices whenever the
 * one-second timer is ready, but only while the state is active. Healing commands are dropped
 * unless CanInteract is true. The screen also takes in flying hard currency and passes it on to
 * its own currency view-model.
 */
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Hospital;
using Brassfold.Cinderlot.ViewModel.Currencies;

namespace Brassfold.Cinderlot.ViewModel.Hospital;

public interface IHospitalViewModel : IInteractableViewModel, ICanTakeTutorialRewardViewModel
{
    ICurrencyViewModel CurrencyViewModel { get; }
    IPriceItemViewModel HealAllPriceViewModel { get; }
    IReadOnlyModelItemList<IHospitalHeroViewModel> Heroes { get; }
    IReadOnlyModelItem<bool> CanInteract { get; }
    IReadOnlyModelItem<bool> CanHealAll { get; }

    void Heal(IHero hero);
    void HealForAds(IHero currentHero);
    void HealAll();
    void Back();
}

/// <summary>View-model of the hospital. It updates the prices, which decrease while the heroes recover.</summary>
public sealed class HospitalViewModel
    : NestedStateMachineViewModel<IHospitalEntryState>, IHospitalViewModel, IFlyingCurrencyRecieverInternal, ITickable
{
    private readonly IMainStateMachine places;
    private readonly IHospitalModel hospital;
    private readonly INewNotificationProvider markers;
    private readonly CurrencyViewModel hardCurrency;
    private readonly TimerModel priceTimer;
    private readonly IReadOnlyModelItemList<HospitalHeroViewModel> patients;
    private readonly ModelItem<bool> canHealAll = new(false);

    public HospitalViewModel(
        IReadOnlyNestedStateMachine windows, IMainStateMachine places, IHospitalModel hospital, IPlayerCurrenciesViewModel currencies,
        IPriceItemViewModelFactory prices, INewNotificationProvider markers, TimeProvider clock)
        : base(windows)
    {
        this.places = places;
        this.hospital = hospital;
        this.markers = markers;
        hardCurrency = new CurrencyViewModel(CurrencyEnum.Hard, currencies);
        priceTimer = new TimerModel(clock, TimeSpan.FromSeconds(1));
        HealAllPriceViewModel = Own(prices.GetPriceItemViewModel().Follow(hospital.HealAllPrice));
        // Each view-model computes its first price in its own constructor, so a hero who arrives
        // between two refreshes has a price at once.
        patients =
            Own(new MirroredList<IHospitalHero, HospitalHeroViewModel>(hospital.Heroes, patient => new(patient, hospital, prices))).Items;

        BindToChangeCollection(patients, all => canHealAll.Set(all.Count > 0));
        // Entries that are already new at construction are left to Enter, which marks them when
        // the player opens the hospital.
        BindToChangeCollection(hospital.NewNotificationEntities, _ => MarkAsSeen(), invokeOnStart: false);
    }

    public ICurrencyViewModel CurrencyViewModel => hardCurrency;
    public IPriceItemViewModel HealAllPriceViewModel { get; }
    public IReadOnlyModelItemList<IHospitalHeroViewModel> Heroes => patients;
    public IReadOnlyModelItem<bool> CanInteract => hospital.CanInteract;
    public IReadOnlyModelItem<bool> CanHealAll => canHealAll;

    public void Tick()
    {
        if (IsActive.Value && priceTimer.IsReady) UpdatePrices();
    }

    public void Heal(IHero hero)
    {
        // The price is read from the model at the moment of the click. It can therefore be lower
        // than the displayed one, which is only as fresh as the last refresh.
        if (CanInteract.Value) hospital.HealHero(hero, hospital.GetHeroHealPrice(hero.Id));
    }

    public void HealForAds(IHero currentHero)
    {
        if (CanInteract.Value) hospital.HealHeroForAds(currentHero);
    }

    public void HealAll()
    {
        if (CanInteract.Value) hospital.HealAll();
    }

    public void Back() => places.Event(HospitalState.Leave);

    public bool CanRecieve(CurrencyEnum currency) => IsActive.Value && currency == CurrencyEnum.Hard;

    public void Recieve(FlyingCurrenciesInfo info)
    {
        // Checks the currency again but not IsActive, so hard currency that is still in flight
        // when the player leaves is accepted on arrival.
        if (info.Currency != CurrencyEnum.Hard)
            throw new NotImplementedException($"{nameof(HospitalViewModel)} can't recieve currency type {info.Currency}");

        hardCurrency.Recieve(info);
    }

    protected override void Enter()
    {
        UpdatePrices();
        MarkAsSeen();
    }

    private void UpdatePrices()
    {
        // Restarting here and not in Tick also counts the refresh made by Enter, so the next one
        // comes a full second after it.
        priceTimer.Restart();
        foreach (HospitalHeroViewModel patient in patients) patient.UpdatePrice();
    }

    private void MarkAsSeen()
    {
        // The binding to the list also fires while the hospital is closed. Without this check,
        // entries that the player has not looked at yet would lose their markers.
        if (IsActive.Value) markers.SetEntitiesDisplayed(hospital.NewNotificationEntities);
    }
}
