using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Turns a recipe into a message.</summary>
public static class ReceiptMessageFactory
{
    // Players share the linked recipes, which never change. The server only sends these, so all sessions share them too.
    private static readonly ConditionalWeakTable<IReceipt, Receipt> Linked = [];

    public static Receipt Create(IReceipt receipt) => Create(receipt, receipt.LinkedReceipts.Select(CreateLinked));

    // The rarities of a piece all link to one another, so the links are followed one level only.
    private static Receipt CreateLinked(IReceipt receipt) => Linked.GetValue(receipt, linked => Create(linked, []));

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
