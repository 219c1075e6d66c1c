using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel;

public interface IDowntownViewModel : IInteractableViewModel
{
    /// <summary>The horizontal scroll position of the town, from 0 (left) to 1 (right).</summary>
    float ScrollRectPosition { get; }

    /// <summary>Whether the screen should scroll to <see cref="FocusingBuilding"/>.</summary>
    IReadOnlyModelItem<bool> FocusBuilding { get; }

    IReadOnlyModelItem<BuildingType> FocusingBuilding { get; }

    void SetScrollRectPosition(float value);
    void BuildingFocused(BuildingType buildingType);

    /// <summary>Shows a message that says when a locked building will be unlocked.</summary>
    void ExplainLock(BuildingType buildingType);
}

/// <summary>View-model of the town. It saves the scroll position, and scrolls to buildings that the player should notice.</summary>
public sealed class DowntownViewModel : NestedStateMachineViewModel<IDowntownEntryState>, IDowntownViewModel
{
    private readonly ModelItem<bool> focusBuilding = new(false);
    private readonly ModelItem<BuildingType> focusingBuilding = new(default);
    private readonly IDowntownModel town;
    private readonly IToastNotificationsViewModelInternal toasts;

    public DowntownViewModel(
        INestedStateMachine windows,
        ITutorialModel tutorialModel,
        IPlayerInfoModel player,
        IDowntownModel town,
        IToastNotificationsViewModelInternal toasts)
        : base(windows)
    {
        this.town = town;
        this.toasts = toasts;

        // If another player logs in, scroll to the tavern, because the saved position may show only locked buildings.
        long lastPlayer = player.Id.Value;
        Bind(player.Id, id =>
        {
            if (lastPlayer != 0 && lastPlayer != id) Focus(BuildingType.Bar);
            lastPlayer = id;
        });

        town.OnBuildingOpened += Focus;
        OnUnbind(() => town.OnBuildingOpened -= Focus);

        tutorialModel.OnStageChanged += TutorialModel_OnStageChanged;
        OnUnbind(() => tutorialModel.OnStageChanged -= TutorialModel_OnStageChanged);
    }

    public float ScrollRectPosition => PlayerPrefsWrapper.GetDowntownScrollRectPosition();

    public IReadOnlyModelItem<bool> FocusBuilding => focusBuilding;

    public IReadOnlyModelItem<BuildingType> FocusingBuilding => focusingBuilding;

    public void SetScrollRectPosition(float value) => PlayerPrefsWrapper.SetDowntownScrollRectPosition(value);

    public void BuildingFocused(BuildingType buildingType)
    {
        if (buildingType == focusingBuilding.Value) focusBuilding.Set(false);
    }

    public void ExplainLock(BuildingType buildingType) =>
        toasts.AddNotStackableToast($"downtown_building_locked_{town.GetBuilding(buildingType).EntityKey}", this);

    private void TutorialModel_OnStageChanged(TutorialEnum tutorial, TutorialStage? stage)
    {
        // Scroll to the garage at the end of both hiring tutorials. It is the building that the story unlocks after the tavern.
        if ((tutorial, stage) is (_, { ID: "tutorial_hire_end" }) or (TutorialEnum.tutorial_hire_2, { Stage: 5 }))
            Focus(BuildingType.Expedition);
    }

    private void Focus(BuildingType building)
    {
        focusingBuilding.Set(building);
        focusBuilding.Set(true);
    }
}
