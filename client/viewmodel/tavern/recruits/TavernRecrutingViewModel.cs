/*
 * Drives the recruiting screen: it mirrors the tavern's recruits, opens the hire window for one of
 * them and requests new ones for currency, ads or a contract. The refresh buttons depend on three
 * steps. A request locks them and remembers the current recruits, a later change of the list sets
 * an unlock time, and Tick enables the buttons once that time has come. Tick must therefore be
 * called regularly, or the buttons stay locked. New markers are counted as displayed when the
 * screen opens, or on arrival if it is already open.
 */
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface ITavernRecrutingViewModel : IInteractableViewModel, ICanTakeTutorialRewardViewModel
{
    /// <summary>Raised when the player has hired a recruit. The argument is the new hero.</summary>
    event Action<IHero> HeroHired;

    IReadOnlyModelItem<bool> UpdateTavernTimerVisibility { get; }
    IReadOnlyModelItem<bool> ChansePanelVisibility { get; }
    IReadOnlyModelItem<bool> RefreshButtonsPanelVisibility { get; }
    IReadOnlyModelItem<bool> AdsAvailable { get; }
    IReadOnlyModelItemList<IRecruitViewModel> Recruits { get; }
    IReadOnlyModelItem<int> SoftCurrencyCount { get; }
    IReadOnlyModelItem<int> HardCurrencyCount { get; }
    IReadOnlyModelItem<bool> RefreshButtonsInteractable { get; }
    IPriceItemViewModel UpdateForSoftCurrencyCost { get; }
    IPriceItemViewModel UpdateForHardCurrencyCost { get; }

    /// <summary>Whether the player has a contract that brings new recruits.</summary>
    IReadOnlyModelItem<bool> HasTicket { get; }

    void CheckTutorialLeaveCondition();
    void Leave();
    void LeaveToDowntown();
    void SwitchAdditionalPanel();
    void HireRecruit(ulong recruitId);
    void ForceGenerateNewMercenaryes(CurrencyEnum currencyType);
    void ForceGenerateNewMercenariesForAds();
    void TicketMercenaryGeneration();
    void PurchaseTavernCapacity();
    void SetSurrentSkillInfo(Skill skill, IRecruitViewModel recruitViewModel);
    void ShowSkillInfoWindow();
}

/// <summary>View-model of the screen with the available recruits and the buttons that request others.</summary>
public sealed class TavernRecrutingViewModel
    : NestedStateMachineViewModel<ITavernAvailableMercenariesState>, ITavernRecrutingViewModel, ITickable
{
    /// <summary>
    /// The number of recruits in a complete offer. A shorter list, such as the one left after a
    /// hire, gets the short unlock delay.
    /// </summary>
    private const int FullOffer = 3;

    private readonly INestedStateMachine windows;
    private readonly ITavernRecrutingModel recruiting;
    private readonly ITavernModel tavern;
    private readonly ITutorialModel tutorial;
    private readonly IHirePopupViewModelInternal hirePopup;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly INewNotificationProvider markers;
    private readonly TimeProvider clock;
    private readonly LossConfirmation lossConfirmation;
    private readonly ModelItem<bool> refreshButtonsInteractable = new(false);
    private readonly ModelItem<bool> hasTicket = new(false);
    /// <summary>
    /// When Tick may enable the refresh buttons. Null means that no unlock is scheduled, either
    /// because a response is awaited or because the buttons have already been enabled.
    /// </summary>
    private DateTimeOffset? unlockTime;
    /// <summary>
    /// The recruits that were on offer at the last request. A list that still contains one of them
    /// is not the response. It is empty until the first request, so nothing is held back before
    /// that.
    /// </summary>
    private IReadOnlyCollection<IRecruit> leaving = [];

    public TavernRecrutingViewModel(
        INestedStateMachine windows, ITavernRecrutingModel recruiting, ITavernModel tavern, IWarehouseModel warehouse,
        ITutorialModel tutorial, IHirePopupViewModelInternal hirePopup, IPlayerCurrenciesViewModel currencies,
        IToastNotificationsViewModelInternal toasts, IPriceItemViewModelFactory prices, INewNotificationProvider markers,
        TimeProvider clock, LossConfirmation lossConfirmation)
        : base(windows)
    {
        this.windows = windows;
        this.recruiting = recruiting;
        this.tavern = tavern;
        this.tutorial = tutorial;
        this.hirePopup = hirePopup;
        this.toasts = toasts;
        this.markers = markers;
        this.clock = clock;
        this.lossConfirmation = lossConfirmation;
        SoftCurrencyCount = currencies.Currencies[CurrencyEnum.Soft];
        HardCurrencyCount = currencies.Currencies[CurrencyEnum.Hard];
        UpdateForSoftCurrencyCost = Own(prices.GetPriceItemViewModel().Follow(recruiting.UpdateForSoftCurrencyPrice));
        UpdateForHardCurrencyCost = Own(prices.GetPriceItemViewModel().Follow(recruiting.UpdateForHardCurrencyPrice));

        // Checked again at each change of the warehouse, so the flag turns false when the last
        // contract is gone.
        BindToChangeCollection(warehouse.Items, items => hasTicket.Set(items.Any(item => item is IContractItem)));

        Recruits = Own(new MirroredList<IRecruit, RecruitViewModel>(tavern.Recruits, recruit => new(recruit, markers, prices))).Items;
        // The overload with the list is bound here and reacts to changed recruits. The event below
        // takes the one without parameters, which reacts to a request.
        BindToChangeCollection(tavern.Recruits, LockRefresh);
        recruiting.RefreshRequested += LockRefresh;
        OnUnbind(() => recruiting.RefreshRequested -= LockRefresh);
        // Covers markers that are added after Enter has run. The handler must be removed again on
        // unbinding, because the marker provider would otherwise keep calling this view-model.
        markers.GetEntities(NewNotificationEntityEnum.Recruit).BindToAddItem(MarkIfSeen);
        OnUnbind(() => markers.GetEntities(NewNotificationEntityEnum.Recruit).UnbindToAddItem(MarkIfSeen));
    }

    public event Action<IHero> HeroHired
    {
        // Handlers are attached to the tavern model itself, so this view-model never raises the
        // event.
        add => tavern.HeroHired += value;
        remove => tavern.HeroHired -= value;
    }

    public IReadOnlyModelItem<bool> UpdateTavernTimerVisibility => tavern.UpdateTavernTimerVisibility;
    public IReadOnlyModelItem<bool> ChansePanelVisibility => recruiting.ChansePanelVisibility;
    public IReadOnlyModelItem<bool> RefreshButtonsPanelVisibility => recruiting.RefreshButtonsPanelVisibility;
    public IReadOnlyModelItem<bool> AdsAvailable => recruiting.AdsAvailable;
    public IReadOnlyModelItemList<IRecruitViewModel> Recruits { get; }
    public IReadOnlyModelItem<int> SoftCurrencyCount { get; }
    public IReadOnlyModelItem<int> HardCurrencyCount { get; }
    public IReadOnlyModelItem<bool> RefreshButtonsInteractable => refreshButtonsInteractable;
    public IPriceItemViewModel UpdateForSoftCurrencyCost { get; }
    public IPriceItemViewModel UpdateForHardCurrencyCost { get; }
    public IReadOnlyModelItem<bool> HasTicket => hasTicket;

    public void Tick()
    {
        // The buttons open at the first tick at or after the unlock time. With an unlock time of
        // 12:00:03, a tick at 12:00:02 does nothing and one at 12:00:03 enables them.
        if (unlockTime is not { } due || clock.GetUtcNow() < due) return;

        unlockTime = null;
        refreshButtonsInteractable.Set(true);
    }

    public void CheckTutorialLeaveCondition()
    {
        if (tutorial.TutorialFtue.Value is TutorialFtue.new_ftue_with_shading or TutorialFtue.new_ftue_without_shading) LeaveToDowntown();
    }

    public void Leave() => recruiting.Leave();

    public void LeaveToDowntown() => recruiting.LeaveToDowntown();

    public void SwitchAdditionalPanel() => recruiting.SwitchAdditionalPanel();

    public void HireRecruit(ulong recruitId)
    {
        // A recruit can still be listed while his hire is in progress, so this check comes before
        // the lookup. An id that is no longer in the list is ignored as well.
        if (IsHired(recruitId)) return;
        if (Recruits.FirstOrDefault(recruit => recruit.Id == recruitId) is not { } chosen) return;

        // Fill the hire window before showing it. SetRecruit also selects the recruit in the
        // tavern model, from which the window reads the prices when the player pays.
        hirePopup.SetRecruit(chosen);
        recruiting.ShowPurchaseMercenaryDialogue();
    }

    public void ForceGenerateNewMercenaryes(CurrencyEnum currencyType)
    {
        // The first two cases catch a price that the player cannot pay: missing soft currency
        // gives a toast, missing hard currency leads to the shop. The third case is reached only
        // if the price can be paid, so it must stay below them.
        switch (currencyType)
        {
            case CurrencyEnum.Soft when !UpdateForSoftCurrencyCost.CanPayPrice.Value:
                toasts.AddNotStackableToast("general_text_no_soft", this);
                break;
            case CurrencyEnum.Hard when !UpdateForHardCurrencyCost.CanPayPrice.Value:
                windows.Event(TavernAvailableMercenariesState.GoShopPopup);
                break;
            case CurrencyEnum.Soft or CurrencyEnum.Hard:
                // The request is passed as a callback, so that the player can be asked first when
                // a free recruit would be lost.
                lossConfirmation.Confirm(
                    recruiting.HasFreeRecruit, "tavern_free_recruit_leaves", () => recruiting.ForceGenerateNewMercenaries(currencyType));
                break;
            default:
                throw new InvalidOperationException(
                    $"[TavernRecrutingViewModel.ForceGenerateNewMercenaryes] untreated type of currency: {currencyType} ");
        }
    }

    public void ForceGenerateNewMercenariesForAds() => recruiting.ShowConfirmationAdsPopup();

    /// <summary>
    /// Only opens the selection of contracts. The recruits change later, after a contract has been
    /// chosen and confirmed.
    /// </summary>
    public void TicketMercenaryGeneration()
    {
        if (hasTicket) windows.Event(TavernAvailableMercenariesState.GoContractSelect);
        else toasts.AddNotStackableToast("no_tickets", this);
    }

    public void PurchaseTavernCapacity() => recruiting.ShowPurchaseTavernCapacityDialog();

    /// <summary>
    /// Call this before ShowSkillInfoWindow, which has no parameters and relies on the skill
    /// selected here.
    /// </summary>
    public void SetSurrentSkillInfo(Skill skill, IRecruitViewModel recruitViewModel) =>
        recruiting.SetCurrentRecruitSkillInfo(skill, recruitViewModel.Id);

    public void ShowSkillInfoWindow() => recruiting.ShowSkillInfoWindow();

    /// <summary>
    /// Counts as the first display of each recruit whose marker exists at this moment. MarkIfSeen
    /// handles those that arrive later.
    /// </summary>
    protected override void Enter() => markers.SetEntitiesDisplayed(tavern.NewNotificationEntities);

    /// <summary>
    /// Whether the player has paid for this recruit and the hire is still in progress. This is still true when the recruit is removed from
    /// the list.
    /// </summary>
    private bool IsHired(ulong recruitId) => tavern.PurchasingRecruits.Contains(recruitId);

    /// <summary>Locks the buttons until the server's response. A second request could be rejected, which closes the connection.</summary>
    private void LockRefresh()
    {
        // Copy the list, because the tavern's own collection changes when the response arrives and
        // could not be compared with itself.
        leaving = [.. tavern.Recruits];
        refreshButtonsInteractable.Set(false);
        // Drop an unlock that an earlier offer has scheduled. Otherwise Tick would enable the
        // buttons while the response is still awaited.
        unlockTime = null;
    }

    /// <summary>
    /// Locks the buttons for a moment, so that the player does not replace the new recruits by accident. If one of them is epic or better,
    /// locks them longer.
    /// </summary>
    private void LockRefresh(IReadOnlyList<IRecruit> offers)
    {
        // Keep the buttons locked if the list has only changed because a recruit was hired. The response to the request for new recruits
        // has not arrived yet.
        if (offers.Any(leaving.Contains) || (offers.Count == 0 && leaving.Any(recruit => IsHired(recruit.Id)))) return;

        bool isFull = offers.Count == FullOffer;
        if (!isFull) refreshButtonsInteractable.Set(false);
        // Three recruits with at least one above rare give 3 seconds, and three that are rare or
        // lower give 1. The comparison relies on the order of the values in RarityEnum.
        unlockTime = clock.GetUtcNow().AddSeconds(isFull && offers.Any(recruit => recruit.Rarity > RarityEnum.Rare) ? 3 : 1);
    }

    private void MarkIfSeen(IPair<INewNotificationEntity, IReadOnlyModelItem<int>> added)
    {
        // While the screen is closed the marker stays untouched, and the next Enter counts it.
        if (IsActive.Value) markers.SetEntityDisplayed(added.Key);
    }
}
