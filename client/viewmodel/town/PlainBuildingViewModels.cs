/*
 * Defines the buildings that need nothing beyond the shared behaviour of BuildingViewModel. Each
 * class only chooses a building and the event that Open sends to the main state machine. The two
 * must belong together, because the base class derives the screen that clears the "new" badge from
 * the building's type, not from the event.
 */
using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.ViewModel.Downtown;

/// <summary>
/// Adds no members, but gives the arena a contract of its own, because IBuildingViewModel alone
/// would not tell the buildings apart.
/// </summary>
public interface IArenaBuildingViewModel : IBuildingViewModel;

public sealed class ArenaBuildingViewModel(
    IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places)
    : BuildingViewModel(downtown, town.GetBuilding(BuildingType.Arena), markers, places, DowntownState.OpenArena), IArenaBuildingViewModel;

public interface IBarBuildingViewModel : IBuildingViewModel;

/// <summary>View-model of the building in town that opens the tavern.</summary>
public sealed class BarBuildingViewModel(
    IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places)
    : BuildingViewModel(downtown, town.GetBuilding(BuildingType.Bar), markers, places, DowntownState.OpenBar), IBarBuildingViewModel;

/// <summary>
/// The names say Market, but the model's type is Shop: Open sends OpenShop, and the badge is
/// cleared when the state becomes ShopState.
/// </summary>
public interface IMarketBuildingViewModel : IBuildingViewModel;

/// <summary>View-model of the building in town that opens the shop.</summary>
public sealed class MarketBuildingViewModel(
    IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places)
    : BuildingViewModel(downtown, town.GetBuilding(BuildingType.Shop), markers, places, DowntownState.OpenShop), IMarketBuildingViewModel;

/// <summary>
/// The badge is cleared whenever the main state machine enters MissionsState, whatever the previous
/// state was.
/// </summary>
public interface IMissionsBuildingViewModel : IBuildingViewModel;

/// <summary>
/// View-model of the notice board in town. It opens the list of the outpost's missions without showing the outpost first.
/// </summary>
public sealed class MissionsBuildingViewModel(
    IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places)
    : BuildingViewModel(downtown, town.GetBuilding(BuildingType.Missions), markers, places, DowntownState.OpenMissions),
        IMissionsBuildingViewModel;

public interface IWarehouseBuildingViewModel : IBuildingViewModel;

public sealed class WarehouseBuildingViewModel(
    IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places)
    : BuildingViewModel(downtown, town.GetBuilding(BuildingType.Warehouse), markers, places, DowntownState.OpenWarehouse),
        IWarehouseBuildingViewModel;

public interface IWorkshopBuildingViewModel : IBuildingViewModel;

/// <summary>
/// A similar class for a new building type also needs an arm in BuildingViewModel.StateOf, which
/// the base constructor evaluates.
/// </summary>
public sealed class WorkshopBuildingViewModel(
    IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places)
    : BuildingViewModel(downtown, town.GetBuilding(BuildingType.Workshop), markers, places, DowntownState.OpenWorkshop),
        IWorkshopBuildingViewModel;
