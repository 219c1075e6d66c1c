using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel;

public interface IDowntownViewModel : IInteractableViewModel
{
    /// <summary>0 is the left end of the town, 1 the right one.</summary>
    float ScrollRectPosition { get; }

    /// <summary>Whether the town should scroll to <see cref="FocusingBuilding"/>.</summary>
    IReadOnlyModelItem<bool> FocusBuilding { get; }

    IReadOnlyModelItem<BuildingType> FocusingBuilding { get; }

    void SetScrollRectPosition(float value);
    void BuildingFocused(BuildingType buildingType);

    /// <summary>Tells the player when a locked building opens.</summary>
    void ExplainLock(BuildingType buildingType);
}

/// <summary>Knows which part of the town is in sight, also after a restart.</summary>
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

        // Where the last player was looking, a newcomer may find nothing but locked doors.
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
        // The last line of either hiring lesson: the story goes on at the garage.
        if ((tutorial, stage) is (_, { ID: "tutorial_hire_end" }) or (TutorialEnum.tutorial_hire_2, { Stage: 5 }))
            Focus(BuildingType.Expedition);
    }

    private void Focus(BuildingType building)
    {
        focusingBuilding.Set(building);
        focusBuilding.Set(true);
    }
}
