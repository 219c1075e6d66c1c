/*
 * Gives the hospital the shared building behaviour, plus one badge that needs both an unlocked
 * building and a HospitalHero marker.
 */
using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Downtown;

public interface IHospitalBuildingViewModel : IBuildingViewModel
{
    INewNotificationViewModel DeadHeroesNewNotification { get; }
}

/// <summary>View-model of the hospital in town. A badge shows that a fallen hero has been brought in.</summary>
public sealed class HospitalBuildingViewModel : BuildingViewModel, IHospitalBuildingViewModel
{
    /// <summary>
    /// CreateNewsBadge reads the markers and the building, which the base constructor has stored by
    /// then. Without hasOtherNews, the fallback predicate is false, so only markers can activate
    /// the badge.
    /// </summary>
    public HospitalBuildingViewModel(
        IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places)
        : base(downtown, town.GetBuilding(BuildingType.Hospital), markers, places, DowntownState.OpenHospital) =>
        DeadHeroesNewNotification = CreateNewsBadge(NewNotificationEntityEnum.HospitalHero);

    public INewNotificationViewModel DeadHeroesNewNotification { get; }
}
