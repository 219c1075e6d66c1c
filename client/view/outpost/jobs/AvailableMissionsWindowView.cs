using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>The notice board. Lists the available missions, and the locked ones whose slots the player can buy.</summary>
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

        // Also handle clicks on the disabled button. They offer the shop to a player who has too few gems.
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

            // A newly unlocked mission is the last in the list, but must be shown above the missions that are still locked.
            foreach ((_, Component card) in missions.OrderBy(entry => entry.Key.IsLocked)) card.Transform.MoveLast();
        });
    }

    // Does nothing, so that the tutorials about this screen can run. The base method would pause them, because the property IsInteractive
    // of this screen's view-model is always false.
    protected override void SetInteractive(bool value)
    {
    }

    private Component Add(IAvailableMissionViewModel mission) => mission.IsLocked
        ? blockedMission.Clone(card => card.Initialize(mission))
        : availableMission.Clone(card => card.Initialize(mission));
}
