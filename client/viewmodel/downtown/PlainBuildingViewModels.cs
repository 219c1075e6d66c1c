using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.ViewModel.Downtown;

public interface IArenaBuildingViewModel : IBuildingViewModel;

/// <summary>The door of the arena.</summary>
public sealed class ArenaBuildingViewModel(
    IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places)
    : BuildingViewModel(downtown, town.GetBuilding(BuildingType.Arena), markers, places, DowntownState.OpenArena), IArenaBuildingViewModel;

public interface IBarBuildingViewModel : IBuildingViewModel;

/// <summary>The door of the tavern.</summary>
public sealed class BarBuildingViewModel(
    IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places)
    : BuildingViewModel(downtown, town.GetBuilding(BuildingType.Bar), markers, places, DowntownState.OpenBar), IBarBuildingViewModel;

public interface IMarketBuildingViewModel : IBuildingViewModel;

/// <summary>The door of the shop.</summary>
public sealed class MarketBuildingViewModel(
    IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places)
    : BuildingViewModel(downtown, town.GetBuilding(BuildingType.Shop), markers, places, DowntownState.OpenShop), IMarketBuildingViewModel;

public interface IMissionsBuildingViewModel : IBuildingViewModel;

/// <summary>The notice board, a short way to the outpost's jobs.</summary>
public sealed class MissionsBuildingViewModel(
    IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places)
    : BuildingViewModel(downtown, town.GetBuilding(BuildingType.Missions), markers, places, DowntownState.OpenMissions),
        IMissionsBuildingViewModel;

public interface IWarehouseBuildingViewModel : IBuildingViewModel;

/// <summary>The door of the warehouse.</summary>
public sealed class WarehouseBuildingViewModel(
    IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places)
    : BuildingViewModel(downtown, town.GetBuilding(BuildingType.Warehouse), markers, places, DowntownState.OpenWarehouse),
        IWarehouseBuildingViewModel;

public interface IWorkshopBuildingViewModel : IBuildingViewModel;

/// <summary>The door of the workshop.</summary>
public sealed class WorkshopBuildingViewModel(
    IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places)
    : BuildingViewModel(downtown, town.GetBuilding(BuildingType.Workshop), markers, places, DowntownState.OpenWorkshop),
        IWorkshopBuildingViewModel;
