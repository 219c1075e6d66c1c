using Brassfold.Cinderlot.Lib.Model.Downtown;

namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Data
{
    /// <summary>
    /// Restores the player's amounts of resources, even above the storage capacity. Resources that no longer exist are left out.
    /// </summary>
    private static ResourcesHolder LoadResourceHolder(IEnumerable<Save.V8.ResourceItem> amounts, Save.V10.Manor manor, IStuff stuff)
    {
        var resources = new ResourcesHolder(stuff);
        foreach (Save.V8.ResourceItem saved in amounts.WhereKnown("resource", saved => saved.Type, saved => IsKnown(saved.Type)))
            resources.Resources[(ResourceEnum)saved.Type].Add(saved.Amount, force: true);

        Table<StuffBarrackStorage> levels = stuff.Get<StuffBarrackStorage>();
        foreach (Save.V8.Building building in manor.Buildings.WhereKnown("store", saved => saved.Type, saved => IsKnown(saved.Type)))
        {
            var type = (ResourceEnum)building.Type;
            int level = Math.Min(building.Level, levels.Max(row => row.Level));
            StuffBarrackStorage storage = levels.Find(level) ?? throw new ArgumentException($"Unknown building level {building.Level}");
            if (storage.Capacity.TryGetValue(type, out int capacity))
                resources.Resources[type].SetCapacity(capacity, force: true);
        }

        return resources;

        bool IsKnown(int type) => resources.Resources.ContainsKey((ResourceEnum)type);
    }

    private static IEnumerable<Save.V8.ResourceItem> StoreResourceHolder(ResourcesHolder resources) =>
        resources.Resources.Values.Select(holder => new Save.V8.ResourceItem((int)holder.ResourceType, holder.Amount));

    private static Manor LoadManor(Save.V10.Manor record, Player player, IStuff stuff, TimeProvider clock)
    {
        record.Level = Math.Max(1, record.Level);
        record.DeliveryTimer ??= new();
        return new Manor(record, stuff, player.Services, player.ResourcesHolder, clock);
    }

    private static Save.V10.Manor StoreManor(Manor manor) => new()
    {
        Level = manor.Level,
        Buildings =
        {
            manor.Buildings.Values.Select(building =>
                new Save.V8.Building((int)building.ResourceType, building.Level, building.Workers, building.MaxWorkers)),
        },
        DeliveryTimer = manor.DeliveryTimer,
        AdsBoostTimerNew = manor.AdsBoostTimer is { } boost ? (Save.V8.TimerWithInterval)boost : null,
    };

    private static Downtown LoadDowntown(Save.Downtown record) =>
        new(record.EntirelyUnlocked, record.UnlockedBuildings.Select(type => (BuildingType)type).WhereKnown("building", Enum.IsDefined));

    // Saves the list of unlocked buildings. If all are unlocked, the list stays empty, so that buildings of later versions are then
    // unlocked, too.
    private static Save.Downtown StoreDowntown(Downtown downtown) => new(
        downtown.EntirelyUnlocked,
        downtown.Buildings.Values.Where(building => !building.Locked && !downtown.EntirelyUnlocked).Select(building => (int)building.Type));
}
