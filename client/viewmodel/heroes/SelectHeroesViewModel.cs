using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel;

public interface ISelectHeroesViewModel : IInteractableViewModel
{
    /// <summary>Raised when a slot of the squad changes. Also raised for each slot when another squad is selected.</summary>
    event Action OnHeroesChanged;

    /// <summary>The key of the text that marks heroes who are already in the squad.</summary>
    string ReservedKey { get; }

    HeroActivity[] AvailableHeroes { get; }

    bool InCarNow(IHero hero);
    void OnFreeHeroPress(IHero hero);
    void OnPushCarHeroPress();
    void OnWaitForUnloadHeroPress();
    void OnMissionHeroPress();
    void OnHospitalPress();
    void Back();
}

/// <summary>View-model of the window in which the player selects a hero for an expedition, a mission or the arena.</summary>
public sealed class SelectHeroesViewModel : NestedStateMachineViewModel<ISelectHeroesState>, ISelectHeroesViewModel, ISoundEventSource
{
    private readonly INestedStateMachine windows;
    private readonly ISelectHeroesPanel panel;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ISoundManagerReceiver sounds;

    public SelectHeroesViewModel(
        INestedStateMachine windows, ISelectHeroesPanel panel, IToastNotificationsViewModelInternal toasts, ISoundManagerReceiver sounds)
        : base(windows)
    {
        this.windows = windows;
        this.panel = panel;
        this.toasts = toasts;
        this.sounds = sounds;
        BindingGroup slotBindings = Own(new BindingGroup());
        Bind(panel.HeroesPanelContext, squad =>
        {
            slotBindings.Dispose();
            foreach (IReadOnlyModelItem<IHero?> slot in squad?.HeroesForReserve ?? [])
                slotBindings.Follow(slot, _ => OnHeroesChanged?.Invoke());
        });
    }

    public event Action? OnHeroesChanged;

    public string ReservedKey => Squad?.ReservedKey ?? "";
    public HeroActivity[] AvailableHeroes => Squad?.AvailableHeroes ?? [];

    private IHeroesPanelContext? Squad => panel.HeroesPanelContext.Value;

    public bool InCarNow(IHero hero) => Squad?.HeroesForReserve.Any(slot => slot.Value?.Id == hero.Id) == true;

    public void OnFreeHeroPress(IHero hero)
    {
        if (Squad is not { } squad || hero.DismissInProgress.Value) return;

        if (InCarNow(hero))
        {
            toasts.AddNotStackableToast(squad.AlreadyReservedKey, this);
            sounds.RaiseEvent(this, AllSounds.Play.Downtown.ButtonOnclickFail);
            return;
        }

        sounds.RaiseEvent(this, AllSounds.Play.Downtown.ExpeditionCharassign);
        squad.SetHero(squad.SelectedHeroPanelIndex, hero);
        Back();
    }

    public void OnPushCarHeroPress() => OfferDialogue(SelectHeroesState.DialogueToGarage);

    public void OnWaitForUnloadHeroPress() => OfferDialogue(SelectHeroesState.DialogueToGarage);

    public void OnMissionHeroPress() => OfferDialogue(SelectHeroesState.DialogueToMissions);

    public void OnHospitalPress() => OfferDialogue(SelectHeroesState.DialogueToHospital);

    public void Back() => windows.Event(ClosableState.CloseButton);

    private void OfferDialogue(EventArgs dialogue)
    {
        sounds.RaiseEvent(this, AllSounds.Play.Downtown.ButtonOnclickSuccess);
        windows.Event(dialogue);
    }
}
