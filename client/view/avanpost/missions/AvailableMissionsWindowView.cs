using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>The notice board with the jobs that can be taken, and the places on it that are still to be bought.</summary>
public sealed class AvailableMissionsWindowView : DefaultAnimatedView
{
    private TextLabel labelTop = null!;
    private TextLabel noAvailableMissionsLabel = null!;
    private SceneObject emptyBoard = null!;
    private AvailableMissionView availableMission = null!;
    private BlockedMissionView blockedMission = null!;
    private PriceItemView forcePriceItem = null!;
    private ButtonInfo forceRefreshButton = null!;
    private ButtonInfo toActiveMissionsButton = null!;
    private SceneObject rewardFlag = null!;
    private ButtonInfo factionsButton = null!;
    private ButtonInfo closeButton = null!;

    private IAvailableMissionsWindowViewModel board = null!;
    private IReadOnlyDictionary<IAvailableMissionViewModel, Component> missions = null!;

    public IEnumerable<AvailableMissionView> AvailableMissions => missions.Values.OfType<AvailableMissionView>();

    public IEnumerable<BlockedMissionView> BlockedMissions => missions.Values.OfType<BlockedMissionView>();

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IAvailableMissionsWindowViewModel viewModel, IActiveMissionsWindowViewModel runningJobs)
    {
        base.Initialize(viewModel);
        board = viewModel;
        BindText(labelTop, "jobsboard_label_top");
        BindText(noAvailableMissionsLabel, "jobsboard_no_available_missions");
        BindButton(toActiveMissionsButton, "jobsboard_show_active_missions", viewModel.ActiveMissionsButtonPressed);
        Bind(runningJobs.IsAnyDone, rewardFlag.SetActive);
        BindButton(factionsButton, "jobsboard_factions_open", viewModel.FactionsButtonPressed);
        BindButton(closeButton, "back", viewModel.BackButtonPressed);

        // Locked, it says what is missing.
        BindButton(forceRefreshButton, "jobsboard_refresh_manual", viewModel.ForceRefreshMissions, viewModel.ForceRefreshMissions);
        forcePriceItem.Initialize(viewModel.ForceRefreshPrice);
        Bind(viewModel.RefreshButton.IsInteractive, forceRefreshButton.SetInteractable);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        missions = BindViews(board.AvailableMissions, Add);
        BindToChangeCollection(board.AvailableMissions, all =>
        {
            noAvailableMissionsLabel.Owner.SetActive(all.Count == 0);
            emptyBoard.SetActive(all.Count == 0);

            // A job whose place was just bought is the last of the list, but stands above those that are still locked.
            foreach ((_, Component card) in missions.OrderBy(entry => entry.Key.IsLocked)) card.Transform.MoveLast();
        });
    }

    // Its view-model is never interactive, since the screen stays open below others. That is no lock.
    protected override void SetInteractive(bool value)
    {
    }

    private Component Add(IAvailableMissionViewModel mission) => mission.IsLocked
        ? blockedMission.Clone(card => card.Initialize(mission))
        : availableMission.Clone(card => card.Initialize(mission));
}
