using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.View.Downtown;

/// <summary>The outpost, with badges for new missions and for people whose quest can start or continue.</summary>
public sealed class AvanpostBuildingView : BuildingView
{
    private CommonNewNotificationView missionsCommonNewNotificationView = null!;
    private CommonNewNotificationView npcCommonNotificationVew = null!;

    [Inject]
    public void Initialize(IAvanpostBuildingViewModel viewModel, IAvanpostViewModel outpost)
    {
        Initialize(viewModel);
        missionsCommonNewNotificationView.Initialize(viewModel.MissionsNewNotification);
        npcCommonNotificationVew.Initialize(outpost.NpcNewNotification);
    }
}

/// <summary>
/// The garage, with badges for new locations and for cars that must be unloaded. A car is visible in front of it unless all cars are away.
/// </summary>
public sealed class ExpeditionBuildingView : BuildingView
{
    private Image car = null!;
    private SceneObject lootFlag = null!;
    private CommonNewNotificationView newNotificationView = null!;

    [Inject]
    public void Initialize(IExpeditionBuildingViewModel viewModel, ILocationsViewModel locations)
    {
        Initialize(viewModel);
        newNotificationView.Initialize(locations.NewLocationsNotifier);
        Bind(viewModel.IsAnyCarLoaded, lootFlag.SetActive);
        Bind(viewModel.IsAnyCarHome, isHome => car.Enabled = isHome);
    }
}

/// <summary>The hospital, with a badge for new patients.</summary>
public sealed class HospitalBuildingView : BuildingView
{
    private CommonNewNotificationView deadHeroesCommonNewNotificationView = null!;

    [Inject]
    public void Initialize(IHospitalBuildingViewModel viewModel)
    {
        base.Initialize(viewModel);
        deadHeroesCommonNewNotificationView.Initialize(viewModel.DeadHeroesNewNotification);
    }
}

/// <summary>The manor, with a badge if it can produce a new resource.</summary>
public sealed class ManorBuildingView : BuildingView
{
    private SceneObject newNotificationView = null!;

    [Inject]
    public void Initialize(IManorBuildingViewModel viewModel)
    {
        base.Initialize(viewModel);
        Bind(viewModel.IsAnyResourceNew, newNotificationView.SetActive);
    }
}

/// <summary>The notice board, with a badge for rewards that the player has not taken yet.</summary>
public sealed class MissionsBuildingView : BuildingView
{
    private SceneObject rewardFlag = null!;

    [Inject]
    public void Initialize(IMissionsBuildingViewModel viewModel, IActiveMissionsWindowViewModel runningJobs)
    {
        base.Initialize(viewModel);
        Bind(runningJobs.IsAnyDone, rewardFlag.SetActive);
    }
}
