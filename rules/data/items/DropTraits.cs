namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The properties of a type of drop. Tables, chests, battles and the arena all use this description.</summary>
public readonly record struct DropTraits
{
    private const DropSources AllExceptSeason = DropSources.Chest | DropSources.Reward | DropSources.Battle | DropSources.Mission;
    private const DropSources AllSources = AllExceptSeason | DropSources.Season;

    /// <summary>The sources from which players can get such a drop.</summary>
    public DropSources Sources { get; private init; }

    /// <summary>The type of the item in the warehouse, or null if the drop is not stored there or is a drop table.</summary>
    public InventoryItemEnum? Item { get; private init; }

    /// <summary>Whether such a drop always gives a single item, regardless of the amount in its table row.</summary>
    public bool IsSingle { get; private init; }

    /// <summary>Whether the luck of the heroes increases the chance of such a drop.</summary>
    public bool DependsOnLuck { get; private init; }

    /// <summary>Returns the properties of a type of drop. For an undefined type, all properties have their default values.</summary>
    public static DropTraits Of(ItemDropType type) => !Enum.IsDefined(type) ? default : type switch
    {
        ItemDropType.Currency => new() { Sources = AllSources & ~DropSources.Mission },
        ItemDropType.Resources => new() { Sources = DropSources.Chest | DropSources.Reward },
        ItemDropType.Drawing => new() { Sources = DropSources.Chest, IsSingle = true },
        ItemDropType.Character => new() { Sources = DropSources.Reward },

        ItemDropType.CraftItem => InventoryItem(InventoryItemEnum.CraftItem, AllSources),
        ItemDropType.Mod => InventoryItem(InventoryItemEnum.Mod, AllSources),
        ItemDropType.QuestItem => InventoryItem(InventoryItemEnum.Special, AllSources),
        ItemDropType.Chest => InventoryItem(InventoryItemEnum.Chest, AllSources),
        ItemDropType.Blueprint => InventoryItem(InventoryItemEnum.Blueprint, AllExceptSeason),
        ItemDropType.Nanite => InventoryItem(InventoryItemEnum.Nanite, AllExceptSeason),
        ItemDropType.Contract => InventoryItem(InventoryItemEnum.Contract, AllExceptSeason) with { DependsOnLuck = false },
        ItemDropType.Talisman => InventoryItem(InventoryItemEnum.Talisman, AllSources) with { IsSingle = true },
        ItemDropType.UniqueEquipment => InventoryItem(InventoryItemEnum.Equipment, AllSources) with { IsSingle = true },
        ItemDropType.CommonEquipment => InventoryItem(InventoryItemEnum.Equipment, DropSources.Battle) with { IsSingle = true },

        // Drop tables have all sources here. The tables that must not contain them check this separately. The type of the item is unknown
        // until it is drawn.
        ItemDropType.DTable => new() { Sources = AllSources, DependsOnLuck = true },
    };

    private static DropTraits InventoryItem(InventoryItemEnum kind, DropSources sources) =>
        new() { Sources = sources, Item = kind, DependsOnLuck = true };
}
