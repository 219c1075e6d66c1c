using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Downtown;

public interface IAvanpostBuildingViewModel : IBuildingViewModel
{
    INewNotificationViewModel MissionsNewNotification { get; }
}

/// <summary>
/// View-model of the outpost's building in town. A badge appears when there are new missions, or when the player can request others.
/// </summary>
public sealed class AvanpostBuildingViewModel : BuildingViewModel, IAvanpostBuildingViewModel
{
    public AvanpostBuildingViewModel(
        IDowntownViewModel downtown,
        IDowntownModel town,
        INewNotificationProvider markers,
        INestedStateMachine windows,
        IAvanpostModel outpost)
        : base(downtown, town.GetBuilding(BuildingType.Avanpost), markers, windows, DowntownEntryState.OpenAvanpost)
    {
        MissionsNewNotification = CreateNewsBadge(NewNotificationEntityEnum.Mission, () => outpost.MissionsRefreshAvailable.Value);
        BindWithoutArgument(outpost.MissionsRefreshAvailable, MissionsNewNotification.ForceUpdate, invokeOnStart: false);
    }

    public INewNotificationViewModel MissionsNewNotification { get; }
}
