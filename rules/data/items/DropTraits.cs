namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>What a type of drop is. Tables, chests, battles and the arena all ask here, so a new type is described once.</summary>
public readonly record struct DropTraits
{
    private const DropWays OffSeason = DropWays.Chest | DropWays.Reward | DropWays.Car | DropWays.Job;
    private const DropWays AnyWay = OffSeason | DropWays.Season;

    /// <summary>How it can reach a player.</summary>
    public DropWays Ways { get; private init; }

    /// <summary>As what it lies in the warehouse; null for whatever does not.</summary>
    public InventoryItemEnum? Item { get; private init; }

    /// <summary>Whether a row gives one, whatever its amount says.</summary>
    public bool IsSingle { get; private init; }

    /// <summary>Whether lucky heroes find it more often.</summary>
    public bool TakesLuck { get; private init; }

    /// <summary>A number that is no type has no traits.</summary>
    public static DropTraits Of(ItemDropType type) => !Enum.IsDefined(type) ? default : type switch
    {
        ItemDropType.Currency => new() { Ways = AnyWay & ~DropWays.Job },
        ItemDropType.Resources => new() { Ways = DropWays.Chest | DropWays.Reward },
        ItemDropType.Drawing => new() { Ways = DropWays.Chest, IsSingle = true },
        ItemDropType.Character => new() { Ways = DropWays.Reward },

        ItemDropType.CraftItem => Thing(InventoryItemEnum.CraftItem, AnyWay),
        ItemDropType.Mod => Thing(InventoryItemEnum.Mod, AnyWay),
        ItemDropType.QuestItem => Thing(InventoryItemEnum.Special, AnyWay),
        ItemDropType.Chest => Thing(InventoryItemEnum.Chest, AnyWay),
        ItemDropType.Blueprint => Thing(InventoryItemEnum.Blueprint, OffSeason),
        ItemDropType.Nanite => Thing(InventoryItemEnum.Nanite, OffSeason),
        ItemDropType.Contract => Thing(InventoryItemEnum.Contract, OffSeason) with { TakesLuck = false },
        ItemDropType.Talisman => Thing(InventoryItemEnum.Talisman, AnyWay) with { IsSingle = true },
        ItemDropType.UniqueEquipment => Thing(InventoryItemEnum.Equipment, AnyWay) with { IsSingle = true },
        ItemDropType.CommonEquipment => Thing(InventoryItemEnum.Equipment, DropWays.Car) with { IsSingle = true },

        // What is drawn from the table has traits of its own.
        ItemDropType.DTable => new() { Ways = AnyWay, TakesLuck = true },
    };

    private static DropTraits Thing(InventoryItemEnum kind, DropWays ways) => new() { Ways = ways, Item = kind, TakesLuck = true };
}
