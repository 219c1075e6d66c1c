using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>The workshop.</summary>
public sealed class WorkshopHubTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IHubState>(tutorials, windows, TutorialEnum.tutorial_workshop)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag Categories { get; } = new(2);
}

/// <summary>The workshop, in short.</summary>
public sealed class WorkshopHubSecondTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IHubState>(tutorials, windows, TutorialEnum.tutorial_workshop_2)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag Categories { get; } = new(2);
}

/// <summary>Its level and its mechanic.</summary>
public sealed class WorkshopMainTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IMainState>(tutorials, windows, TutorialEnum.tutorial_workshop)
{
    public StageFlag Upgrade { get; } = new(4);
    public StageFlag Mech { get; } = new(5);

    protected override TutorialEnum? SecondVariant => TutorialEnum.tutorial_workshop_2;
}

/// <summary>Its recipes.</summary>
public sealed class WorkshopDrawingsTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IDrawingsState>(tutorials, windows, TutorialEnum.tutorial_workshop)
{
    public StageFlag Craftlist { get; } = new(3);
    public StageFlag End { get; } = new(6);

    protected override TutorialEnum? SecondVariant => TutorialEnum.tutorial_workshop_2;

    /// <summary>Who was quicker than the lesson and has opened another list is not told here what to press in the hall.</summary>
    protected override bool HandsOver => CurrentStage?.Stage < 3;
}

/// <summary>Making something from a recipe, in whichever window the player tries it first.</summary>
public abstract class WorkshopCraftWindowTutorialViewModel<TState>(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<TState>(tutorials, windows, TutorialEnum.tutorial_itemcraft)
{
    public StageFlag Intro { get; } = new("tutorial_itemcraft_intro");
    public StageFlag Item { get; } = new("tutorial_itemcraft_item");
    public StageFlag Cost { get; } = new("tutorial_itemcraft_cost");
    public StageFlag Buttons { get; } = new("tutorial_itemcraft_buttons");
}

/// <summary>Making an item.</summary>
public sealed class WorkshopItemCraftWindowTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : WorkshopCraftWindowTutorialViewModel<ICraftState>(tutorials, windows);

/// <summary>Making a part for the cars.</summary>
public sealed class WorkshopCarUpgradeWindowTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : WorkshopCraftWindowTutorialViewModel<IUpgradeCarState>(tutorials, windows);
