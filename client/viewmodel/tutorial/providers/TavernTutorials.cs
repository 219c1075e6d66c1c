using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>
/// The long tutorial about the tavern. It explains the list of heroes and the next level of the tavern, and leads to the recruits.
/// </summary>
public sealed class BarTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<ITavernEntryState>(tutorials, windows, TutorialEnum.tutorial_bar)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag CharList { get; } = new(2);
    public StageFlag Info { get; } = new(3);
    public StageFlag Upgrade { get; } = new(4);
    public StageFlag TransitionToRecruit { get; } = new(5);
}

/// <summary>The short tutorial about the tavern. It does not explain the filter and the maximum number of heroes.</summary>
public sealed class BarTutorial2ViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<ITavernEntryState>(tutorials, windows, TutorialEnum.tutorial_bar_2)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag Upgrade { get; } = new(2);
    public StageFlag ToRecruits { get; } = new(3);
}

/// <summary>Base class for tutorials in which the player hires a recruit. They wait until he has enough money and space.</summary>
public abstract class RecruitsTutorialViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, ITavernRecrutingViewModel recruiting, IHeroesContainer heroes,
    TutorialEnum tutorial)
    : TutorialProviderViewModel<ITavernAvailableMercenariesState>(tutorials, windows, tutorial)
{
    protected override bool CanStart =>
        TutorialModel.GetStageActiveIndex(Tutorial) > HireStages.Last
        || (heroes.EnoughSpace && recruiting.Recruits.Any(recruit => recruit.HirePriceSoft.CanPayPrice.Value));

    protected override bool ContinuesElsewhere => true;

    /// <summary>
    /// The stages from the selection of a recruit to the end of the purchase. They are skipped if all recruits have left.
    /// </summary>
    protected abstract (int First, int Last) HireStages { get; }

    [Inject]
    public void Initialize() => BindToChangeCollection(recruiting.Recruits, _ => Retry());

    protected override bool Skips(TutorialStage stage) =>
        recruiting.Recruits.Count == 0 && stage.Stage >= HireStages.First && stage.Stage <= HireStages.Last;
}

/// <summary>The long tutorial about recruits. It explains their rarities, and the player must hire a recruit.</summary>
public sealed class HireTutorialViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, ITavernRecrutingViewModel recruiting, IHeroesContainer heroes)
    : RecruitsTutorialViewModel(tutorials, windows, recruiting, heroes, TutorialEnum.tutorial_hire)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag Recruits { get; } = new(2);
    public StageFlag Rarities { get; } = new(3);
    public StageFlag Updates { get; } = new(4);
    public StageFlag ForceToHire { get; } = new(5);
    public StageFlag Confirm { get; } = new("tutorial_hire_confirm");
    public StageFlag End { get; } = new("tutorial_hire_end");

    protected override (int First, int Last) HireStages => (5, 7);
}

/// <summary>The part of the recruits tutorial in which the player hires a recruit.</summary>
public sealed class HireConfirmTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IPurchaseMercenaryState>(tutorials, windows, TutorialEnum.tutorial_hire)
{
    public StageFlag Window { get; } = new("tutorial_hire_window");
    public StageFlag Confirm { get; } = new("tutorial_hire_confirm");

    protected override bool ContinuesElsewhere => true;
}

/// <summary>The short tutorial about recruits. The player must hire a recruit, but the tutorial does not explain the rarities.</summary>
public sealed class HireTutorial2ViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, ITavernRecrutingViewModel recruiting, IHeroesContainer heroes)
    : RecruitsTutorialViewModel(tutorials, windows, recruiting, heroes, TutorialEnum.tutorial_hire_2)
{
    public StageFlag Recruits { get; } = new(1);
    public StageFlag Updates { get; } = new(2);
    public StageFlag ForceToHire { get; } = new(3);
    public StageFlag End { get; } = new(5);

    protected override (int First, int Last) HireStages => (3, 4);
}

/// <summary>The part of the short recruits tutorial in which the player hires a recruit.</summary>
public sealed class HireConfirmTutorial2ViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IPurchaseMercenaryState>(tutorials, windows, TutorialEnum.tutorial_hire_2)
{
    public StageFlag HirePopup { get; } = new("tutorial_hire_window_2");

    protected override bool ContinuesElsewhere => true;
}

/// <summary>
/// The tutorial about a hero's window. The stage about training waits until the player can train the hero. It is not skipped, because a
/// quest also requires the training.
/// </summary>
public sealed class CharInfoTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IHeroInfoViewModel hero)
    : TutorialProviderViewModel<IHeroInfoDialogState>(tutorials, windows, TutorialEnum.tutorial_charinfo)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag Stats { get; } = new(2);
    public StageFlag Class { get; } = new(3);
    public StageFlag LevelUp { get; } = new(4, () => CanBeTrained(hero));
    public StageFlag Tactic { get; } = new(5);

    protected override bool ContinuesElsewhere => true;

    [Inject]
    public void Initialize() => BindWithoutArgument(hero.UpgradeButtonViewModel.IsInteractive, Retry, invokeOnStart: false);

    private static bool CanBeTrained(IHeroInfoViewModel hero) =>
        hero.UpgradeButtonViewModel.IsInteractive.Value && !hero.MasterLevelUpgradeRequired.Value;
}
