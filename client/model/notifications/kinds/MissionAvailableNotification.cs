using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.LocalNotifications;

/// <summary>
/// Announces available missions if the player switches to another program while heroes are idle in town. While he plays, the notification
/// is always postponed.
/// </summary>
public sealed class MissionAvailableNotification(
    IAvanpostModel avanpost, IDowntownModel downtown, ITavernModel tavern, IGarageModel garage, IMainStateMachine places) : Notification
{
    public override GameNotificationChannel Channel =>
        new("missions_channel2", "Missions notifications", "Channel for missions notifications");

    public override TimeSpan? CheckInterval => TimeSpan.FromMinutes(3);

    private bool CanSendSquad =>
        places.CurrentState is IMainMenuState
        && garage.AvailableCars.Value > 0
        && avanpost.MissionsLimitUsed.Value < avanpost.MissionsLimitMax.Value
        && !downtown.GetBuilding(BuildingType.Avanpost).Locked.Value;

    public override void Bind(Action changed)
    {
        places.OnStateChanged += (_, _, _) => changed();
        avanpost.AvailableMissions.BindOnCollectionChange(_ => changed());
    }

    public override IEnumerable<NotificationInfo> Plan(DateTime now) => CanSendSquad && avanpost.AvailableMissions.Any(IsWithinReach)
        ? [new("notification_job_pending_label", "notification_job_pending", now.AddMinutes(5))]
        : [];

    private bool IsWithinReach(IAvailableMissionModel mission)
    {
        int crew = mission.RequireRoles.Count(role => role != CharacterRoleEnum.None);
        return !mission.IsLocked
            && mission.RequirePower < tavern.FreeHeroes.Select(hero => hero.Power.Value).OrderDescending().Take(crew).Sum();
    }
}
