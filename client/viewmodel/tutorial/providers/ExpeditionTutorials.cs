using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

public interface ISelectHeroTutorialProviderViewModel : ITutorialProviderViewModel
{
    void OnSelect(IHero hero);
    void HeroInCarPressed();
}

internal static class SquadExtensions
{
    /// <summary>Returns whether the squad has an empty slot and another hero is free.</summary>
    public static bool CanAddHero(this IGarageModel garage, IHeroesContainer heroes) => !garage.IsSquadFull
        && heroes.HeroesWithActivity.Any(entry => entry.HeroActivity == HeroActivity.Free
            && garage.HeroesForReserve.All(seat => seat.Value?.Id != entry.Hero.Id));
}

/// <summary>The long tutorial about preparing an expedition. The player selects a hero for the squad and starts the trip.</summary>
public sealed class ExpeditionTutorialViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IGarageModel garage, IHeroesContainer heroes)
    : TutorialProviderViewModel<IExpeditionEntryState>(tutorials, windows, TutorialEnum.tutorial_expedition)
{
    public StageFlag Intro { get; } = new("tutorial_expedition_intro");
    public StageFlag Charlist { get; } = new("tutorial_expedtion_charlist");
    public StageFlag EquipMercs { get; } = new("tutorial_expedition_equip_mercs");
    public StageFlag MercList { get; } = new("tutorial_expedition_merclist");
    public StageFlag CarInfo { get; } = new("tutorial_expedition_carinfo");
    public StageFlag IqTestSuccess { get; } = new("tutorial_expedition_iqtest_success");

    protected override bool Skips(TutorialStage stage) =>
        (EquipMercs.IsFor(stage) || MercList.IsFor(stage)) && !garage.CanAddHero(heroes);
}

/// <summary>
/// The short version of the tutorial about preparing an expedition. The player's test group determines which version appears.
/// </summary>
public sealed class ExpeditionTutorial2ViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IGarageModel garage, IHeroesContainer heroes)
    : TutorialProviderViewModel<IExpeditionEntryState>(tutorials, windows, TutorialEnum.tutorial_expedition_2)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag EquipMercs { get; } = new(2);
    public StageFlag MercList { get; } = new(3);
    public StageFlag CarInfo { get; } = new(4);
    public StageFlag IqTestSuccess { get; } = new(5);

    protected override bool Skips(TutorialStage stage) =>
        (EquipMercs.IsFor(stage) || MercList.IsFor(stage)) && !garage.CanAddHero(heroes);
}

/// <summary>The part of the expedition tutorial in which the player selects a hero for the squad.</summary>
public sealed class SelectHeroExpeditionTutorialProviderViewModel(
    ITutorialModel tutorials,
    IReadOnlyNestedStateMachine windows,
    ISelectHeroesPanel panel,
    IGlobalBackViewModel back,
    IToastNotificationsViewModelInternal toasts)
    : TutorialProviderViewModel<ISelectHeroesExpeditionState>(tutorials, windows, TutorialEnum.tutorial_expedition),
        ISelectHeroTutorialProviderViewModel
{
    protected override TutorialEnum? SecondVariant => TutorialEnum.tutorial_expedition_2;

    public void OnSelect(IHero hero)
    {
        IHeroesPanelContext squad = panel.HeroesPanelContext.Value!;
        squad.SetHero(squad.SelectedHeroPanelIndex, hero);
        NextStage();
        back.Back();
    }

    public void HeroInCarPressed() => toasts.AddNotStackableToast("expedition_merc_list_text_incar", this);
}
