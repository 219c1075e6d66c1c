using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>Lists the missions in progress. Those that end first are at the top.</summary>
public sealed class ActiveMissionsWindowView : DefaultAnimatedView
{
    private TextLabel labelTop = null!;
    private TextLabel noActiveMissionsLabel = null!;
    private ScrollView scroll = null!;
    private ActiveMissionView activeMission = null!;
    private PriceItemView completeAllPriceItem = null!;
    private ButtonInfo completeAllButton = null!;
    private ButtonInfo takeAllButton = null!;
    private ButtonInfo toAvailableMissionsButton = null!;
    private ButtonInfo factionsButton = null!;
    private ButtonInfo closeButton = null!;

    private IActiveMissionsWindowViewModel list = null!;
    private IReadOnlyDictionary<IActiveMissionViewModel, ActiveMissionView> missions =
        new Dictionary<IActiveMissionViewModel, ActiveMissionView>();

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IActiveMissionsWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        list = viewModel;
        BindText(labelTop, "jobsboard_label_top");
        BindText(noActiveMissionsLabel, "jobsboard_no_active_missions");
        BindButton(completeAllButton, "jobsboard_mission_complete_all", viewModel.CompleteAllMissionsButtonPressed);
        BindButton(takeAllButton, "jobsboard_mission_take_all", viewModel.CompleteAllMissionsButtonPressed);
        BindButton(toAvailableMissionsButton, "jobsboard_show_mission_offers", viewModel.ToMissionsButton);
        BindButton(factionsButton, "jobsboard_factions_open", viewModel.FactionsButtonPressed);
        BindButton(closeButton, "back", viewModel.BackButtonPressed);
        completeAllPriceItem.Initialize(viewModel.CompleteAllPrice);
        Bind(viewModel.CompleteAllButton.IsInteractive, isInteractive =>
        {
            completeAllButton.SetInteractable(isInteractive);
            takeAllButton.SetInteractable(isInteractive);
        });
        BindWithoutArgument(viewModel.AreAllDone, ShowCompleteAllButton);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        missions = BindViews(list.ActiveMissions, mission => activeMission.Clone(card => card.Initialize(mission)));
        BindToChangeCollection(list.ActiveMissions, all =>
        {
            noActiveMissionsLabel.Owner.SetActive(all.Count == 0);
            ShowCompleteAllButton();
            Sort();
        });
    }

    /// <summary>Scrolls to the top, where the completed missions are.</summary>
    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        Sort(); // the player may have shortened a mission since the list was last sorted
        scroll.VerticalNormalizedPosition = 1;
    }

    private void Sort()
    {
        foreach ((_, ActiveMissionView card) in missions.OrderBy(entry => entry.Key.CompleteTime)) card.Transform.MoveLast();
    }

    private void ShowCompleteAllButton()
    {
        completeAllButton.ObjectActive(list.ActiveMissions.Count > 0 && !list.AreAllDone.Value);
        takeAllButton.ObjectActive(list.ActiveMissions.Count > 0 && list.AreAllDone.Value);
    }
}
