using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.ViewModel.Manor;

namespace Brassfold.Cinderlot.ViewModel.Downtown;

public interface IManorBuildingViewModel : IBuildingViewModel
{
    IReadOnlyModelItem<bool> IsAnyResourceNew { get; }
}

/// <summary>View-model of the manor in town. A badge shows that the manor can produce a new resource.</summary>
public sealed class ManorBuildingViewModel(
    IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places, IManorViewModel manor)
    : BuildingViewModel(downtown, town.GetBuilding(BuildingType.Manor), markers, places, DowntownState.OpenManor), IManorBuildingViewModel
{
    public IReadOnlyModelItem<bool> IsAnyResourceNew => manor.IsAnyResourceNew;
}
