namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>A way to craft something.</summary>
public interface IReceipt
{
    string Key { get; }

    Product Product { get; }

    Price.Price Price { get; }

    /// <summary>How many mods a craft may take; 0 for all but common equipment.</summary>
    int ModsAmount { get; }

    bool Unlocked { get; set; }

    /// <summary>The same equipment at its other rarities.</summary>
    IReadOnlyCollection<IReceipt> LinkedReceipts { get; }
}

/// <summary>A recipe that stays once it is learnt.</summary>
public interface IDrawing : IReceipt
{
    RarityEnum Rarity { get; }
}

/// <summary>A recipe whose price includes one of its own blueprints.</summary>
public interface IBlueprint : IReceipt;
