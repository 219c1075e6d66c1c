using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>The long tutorial about the first page of the workshop, where the player opens a category of recipes.</summary>
public sealed class WorkshopHubTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IHubState>(tutorials, windows, TutorialEnum.tutorial_workshop)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag Categories { get; } = new(2);
}

/// <summary>The short tutorial about the first page of the workshop, where the player opens the recipes for armour.</summary>
public sealed class WorkshopHubSecondTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IHubState>(tutorials, windows, TutorialEnum.tutorial_workshop_2)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag Categories { get; } = new(2);
}

/// <summary>The part of the workshop tutorial about the levels of the workshop and its blacksmith.</summary>
public sealed class WorkshopMainTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IMainState>(tutorials, windows, TutorialEnum.tutorial_workshop)
{
    public StageFlag Upgrade { get; } = new(4);
    public StageFlag Mech { get; } = new(5);

    protected override TutorialEnum? SecondVariant => TutorialEnum.tutorial_workshop_2;
}

/// <summary>The part of the workshop tutorial about recipes.</summary>
public sealed class WorkshopDrawingsTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IDrawingsState>(tutorials, windows, TutorialEnum.tutorial_workshop)
{
    public StageFlag Craftlist { get; } = new(3);
    public StageFlag End { get; } = new(6);

    protected override TutorialEnum? SecondVariant => TutorialEnum.tutorial_workshop_2;

    /// <summary>
    /// Whether the tutorial is at a stage of the workshop's first page. These stages are not shown in the list of recipes.
    /// </summary>
    protected override bool ContinuesElsewhere => CurrentStage?.Stage < 3;
}

/// <summary>
/// Base class for the tutorial about crafting. It starts in the window for items or in the one for car upgrades, whichever is opened first.
/// </summary>
public abstract class WorkshopCraftWindowTutorialViewModel<TState>(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<TState>(tutorials, windows, TutorialEnum.tutorial_itemcraft)
{
    public StageFlag Intro { get; } = new("tutorial_itemcraft_intro");
    public StageFlag Item { get; } = new("tutorial_itemcraft_item");
    public StageFlag Cost { get; } = new("tutorial_itemcraft_cost");
    public StageFlag Buttons { get; } = new("tutorial_itemcraft_buttons");
}

/// <summary>The crafting tutorial in the window for items.</summary>
public sealed class WorkshopItemCraftWindowTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : WorkshopCraftWindowTutorialViewModel<ICraftState>(tutorials, windows);

/// <summary>The crafting tutorial in the window for car upgrades.</summary>
public sealed class WorkshopCarUpgradeWindowTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : WorkshopCraftWindowTutorialViewModel<IUpgradeCarState>(tutorials, windows);
