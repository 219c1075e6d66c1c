using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Turns a recipe into a message.</summary>
public static class ReceiptMessageFactory
{
    // All players' copies of a recipe have one product and differ only in the lock. The server only sends these, so they are shared too.
    private static readonly ConditionalWeakTable<Product, Receipt> Locked = [];
    private static readonly ConditionalWeakTable<Product, Receipt> Unlocked = [];

    // The rarities of a piece all link to one another, so the links are followed one level only.
    public static Receipt Create(IReceipt receipt) => (receipt.Unlocked ? Unlocked : Locked)
        .GetValue(receipt.Product, _ => Create(receipt, receipt.LinkedReceipts.Select(linked => Create(linked, []))));

    private static Receipt Create(IReceipt receipt, IEnumerable<Receipt> linked) =>
        new(receipt.Key, ProductMessageFactory.Create(receipt.Product), PriceMessageFactory.Create(receipt.Price), receipt.ModsAmount,
            receipt.Unlocked, linked);
}

/// <summary>Turns a drawing into a message.</summary>
public static class DrawingMessageFactory
{
    public static Drawing Create(IDrawing drawing) => new(drawing.Key, ReceiptMessageFactory.Create(drawing), (int)drawing.Rarity);
}

/// <summary>Turns a blueprint recipe into a message.</summary>
public static class BlueprintMessageFactory
{
    public static Blueprint Create(IBlueprint blueprint) => new(blueprint.Key, ReceiptMessageFactory.Create(blueprint));
}
