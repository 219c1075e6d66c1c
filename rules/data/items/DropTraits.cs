namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The properties of a type of drop. Tables, chests, battles and the arena all use this description.</summary>
public readonly record struct DropTraits
{
    private const DropWays OffSeason = DropWays.Chest | DropWays.Reward | DropWays.Car | DropWays.Job;
    private const DropWays AnyWay = OffSeason | DropWays.Season;

    /// <summary>The sources from which players can get such a drop.</summary>
    public DropWays Ways { get; private init; }

    /// <summary>The type of the item in the warehouse, or null if the drop is not stored there.</summary>
    public InventoryItemEnum? Item { get; private init; }

    /// <summary>Whether a row always gives one item, regardless of its amount.</summary>
    public bool IsSingle { get; private init; }

    /// <summary>Whether the luck of the heroes increases the chance of such a drop.</summary>
    public bool TakesLuck { get; private init; }

    /// <summary>Returns no traits for an undefined type.</summary>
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

        // The traits of the item that is drawn from the table apply.
        ItemDropType.DTable => new() { Ways = AnyWay, TakesLuck = true },
    };

    private static DropTraits Thing(InventoryItemEnum kind, DropWays ways) => new() { Ways = ways, Item = kind, TakesLuck = true };
}
