using Brassfold.Cinderlot.Model.LocalNotifications;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallNotifications()
    {
        Bind<INotifications, Notifications>();
        Bind<Notification, DailyNotification>();
        Bind<Notification, MissionClosestNotification>();
        Bind<Notification, ManorNotification>();
        Bind<Notification, PvpInterestNotification>();
        Bind<Notification, MissionAvailableNotification>();
        Bind<NotificationsScheduler>().AsAllContracts();
    }
}
