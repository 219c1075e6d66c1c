using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Converts recipes to messages.</summary>
public static class ReceiptMessageFactory
{
    // The messages about locked recipes, by product. They are the same for all players. The server never changes these messages, so all
    // sessions share them.
    private static readonly ConditionalWeakTable<Product, Receipt> Locked = [];
    private static readonly ConditionalWeakTable<Product, Receipt> Unlocked = [];

    // Describes a recipe, including the recipes for the other rarities of the same item. These are described without their own links,
    // because the recipes refer to each other and the recursion would never end.
    public static Receipt Create(IReceipt receipt) => (receipt.Unlocked ? Unlocked : Locked)
        .GetValue(receipt.Product, _ => Create(receipt, receipt.LinkedReceipts.Select(linked => Create(linked, []))));

    private static Receipt Create(IReceipt receipt, IEnumerable<Receipt> linked) =>
        new(receipt.Key, ProductMessageFactory.Create(receipt.Product), PriceMessageFactory.Create(receipt.Price), receipt.ModsAmount,
            receipt.Unlocked, linked);
}

/// <summary>Converts designs to messages.</summary>
public static class DrawingMessageFactory
{
    public static Drawing Create(IDrawing drawing) => new(drawing.Key, ReceiptMessageFactory.Create(drawing), (int)drawing.Rarity);
}

/// <summary>Converts blueprint recipes to messages.</summary>
public static class BlueprintMessageFactory
{
    public static Blueprint Create(IBlueprint blueprint) => new(blueprint.Key, ReceiptMessageFactory.Create(blueprint));
}
