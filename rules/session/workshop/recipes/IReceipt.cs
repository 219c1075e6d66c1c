namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>A recipe for crafting an item or a car upgrade.</summary>
public interface IReceipt
{
    string Key { get; }

    Product Product { get; }

    Price.Price Price { get; }

    /// <summary>
    /// The maximum number of mods that the player can add when he uses the recipe. It is 0 for everything except common equipment.
    /// </summary>
    int ModsAmount { get; }

    bool Unlocked { get; set; }

    /// <summary>The recipes for the other rarities of the same equipment.</summary>
    IReadOnlyCollection<IReceipt> LinkedReceipts { get; }
}

/// <summary>A recipe that does not consume a blueprint when the player uses it.</summary>
public interface IDrawing : IReceipt
{
    RarityEnum Rarity { get; }
}

/// <summary>A recipe that consumes one of its blueprints each time the player uses it.</summary>
public interface IBlueprint : IReceipt;
