using Brassfold.Cinderlot.Model.Manor;

namespace Brassfold.Cinderlot.Model.LocalNotifications;

/// <summary>Announces when the first storage of the manor is full, and also when the fuel storage is full.</summary>
public sealed class ManorNotification(IManorModel manor) : Notification
{
    public override GameNotificationChannel Channel => new("manor_channel", "Manor notifications", "Channel for manor notifications");

    public override TimeSpan LeadTime => TimeSpan.FromMinutes(5);

    public override void Bind(Action changed)
    {
        manor.OnResourceSubtract += changed;
        foreach (IManorItemInfoModel store in manor.ResourcesInfoObjects)
        {
            store.ProductionCount.Bind(changed);
            store.ProductionCapacity.Bind(changed);
        }
    }

    public override IEnumerable<NotificationInfo> Plan(DateTime now) => manor.ResourcesInfoObjects
        .Where(IsFilling)
        .Select(store => (Resource: store.ResourceType, Minutes: (int)store.LeftToFill().TotalMinutes))
        .OrderBy(store => store.Minutes)
        .Where((store, rank) => rank == 0 || store.Resource == ResourceEnum.Fuel)
        .Select(store => Describe(store.Resource.ToString().ToLowerInvariant(), now.AddMinutes(store.Minutes)));

    private static NotificationInfo Describe(string resource, DateTime time) =>
        new($"notification_storage_full_{resource}", $"notification_storage_full_label_{resource}", time);

    private bool IsFilling(IManorItemInfoModel store) =>
        store.ResourceType != ResourceEnum.ArenaInterst
        && store.ProductionCount.Value > 0
        && manor.Resources[store.ResourceType].Value < store.ProductionCapacity.Value;
}
