using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>The tavern.</summary>
public sealed class BarTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<ITavernEntryState>(tutorials, windows, TutorialEnum.tutorial_bar)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag CharList { get; } = new(2);
    public StageFlag Info { get; } = new(3);
    public StageFlag Upgrade { get; } = new(4);
    public StageFlag TransitionToRecruit { get; } = new(5);
}

/// <summary>The tavern, in short.</summary>
public sealed class BarTutorial2ViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<ITavernEntryState>(tutorials, windows, TutorialEnum.tutorial_bar_2)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag Upgrade { get; } = new(2);
    public StageFlag ToRecruits { get; } = new(3);
}

/// <summary>The recruits.</summary>
public sealed class HireTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<ITavernAvailableMercenariesState>(tutorials, windows, TutorialEnum.tutorial_hire)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag Recruits { get; } = new(2);
    public StageFlag Rarities { get; } = new(3);
    public StageFlag Updates { get; } = new(4);
    public StageFlag ForceToHire { get; } = new(5);
    public StageFlag Confirm { get; } = new("tutorial_hire_confirm");
    public StageFlag End { get; } = new("tutorial_hire_end");
}

/// <summary>Hiring one of them.</summary>
public sealed class HireConfirmTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IPurchaseMercenaryState>(tutorials, windows, TutorialEnum.tutorial_hire)
{
    public StageFlag Window { get; } = new("tutorial_hire_window");
    public StageFlag Confirm { get; } = new("tutorial_hire_confirm");
}

/// <summary>The recruits, in short.</summary>
public sealed class HireTutorial2ViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<ITavernAvailableMercenariesState>(tutorials, windows, TutorialEnum.tutorial_hire_2)
{
    public StageFlag Recruits { get; } = new(1);
    public StageFlag Updates { get; } = new(2);
    public StageFlag ForceToHire { get; } = new(3);
    public StageFlag End { get; } = new(5);
}

/// <summary>Hiring one of them, in short.</summary>
public sealed class HireConfirmTutorial2ViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IPurchaseMercenaryState>(tutorials, windows, TutorialEnum.tutorial_hire_2)
{
    public StageFlag HirePopup { get; } = new("tutorial_hire_window_2");
}

/// <summary>A hero's window.</summary>
public sealed class CharInfoTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IHeroInfoDialogState>(tutorials, windows, TutorialEnum.tutorial_charinfo)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag Stats { get; } = new(2);
    public StageFlag Class { get; } = new(3);
    public StageFlag LevelUp { get; } = new(4);
    public StageFlag Tactic { get; } = new(5);
}
