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
/// View-model of the outpost's building in town. It shows a badge if there are new missions, and while the client requests them.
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
