namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The properties of a type of drop. Tables, chests, battles and the arena all use this description.</summary>
public readonly record struct DropTraits
{
    private const DropSources OffSeason = DropSources.Chest | DropSources.Reward | DropSources.Car | DropSources.Job;
    private const DropSources AnySource = OffSeason | DropSources.Season;

    /// <summary>The sources from which players can get such a drop.</summary>
    public DropSources Sources { get; private init; }

    /// <summary>The type of the item in the warehouse, or null if the drop is not stored there.</summary>
    public InventoryItemEnum? Item { get; private init; }

    /// <summary>Whether a row always gives one item, regardless of its amount.</summary>
    public bool IsSingle { get; private init; }

    /// <summary>Whether the luck of the heroes increases the chance of such a drop.</summary>
    public bool DependsOnLuck { get; private init; }

    /// <summary>Returns no traits for an undefined type.</summary>
    public static DropTraits Of(ItemDropType type) => !Enum.IsDefined(type) ? default : type switch
    {
        ItemDropType.Currency => new() { Sources = AnySource & ~DropSources.Job },
        ItemDropType.Resources => new() { Sources = DropSources.Chest | DropSources.Reward },
        ItemDropType.Drawing => new() { Sources = DropSources.Chest, IsSingle = true },
        ItemDropType.Character => new() { Sources = DropSources.Reward },

        ItemDropType.CraftItem => InventoryItem(InventoryItemEnum.CraftItem, AnySource),
        ItemDropType.Mod => InventoryItem(InventoryItemEnum.Mod, AnySource),
        ItemDropType.QuestItem => InventoryItem(InventoryItemEnum.Special, AnySource),
        ItemDropType.Chest => InventoryItem(InventoryItemEnum.Chest, AnySource),
        ItemDropType.Blueprint => InventoryItem(InventoryItemEnum.Blueprint, OffSeason),
        ItemDropType.Nanite => InventoryItem(InventoryItemEnum.Nanite, OffSeason),
        ItemDropType.Contract => InventoryItem(InventoryItemEnum.Contract, OffSeason) with { DependsOnLuck = false },
        ItemDropType.Talisman => InventoryItem(InventoryItemEnum.Talisman, AnySource) with { IsSingle = true },
        ItemDropType.UniqueEquipment => InventoryItem(InventoryItemEnum.Equipment, AnySource) with { IsSingle = true },
        ItemDropType.CommonEquipment => InventoryItem(InventoryItemEnum.Equipment, DropSources.Car) with { IsSingle = true },

        // The traits of the item that is drawn from the table apply.
        ItemDropType.DTable => new() { Sources = AnySource, DependsOnLuck = true },
    };

    private static DropTraits InventoryItem(InventoryItemEnum kind, DropSources sources) =>
        new() { Sources = sources, Item = kind, DependsOnLuck = true };
}
