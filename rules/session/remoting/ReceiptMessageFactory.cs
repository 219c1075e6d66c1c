namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Turns a recipe into a message.</summary>
public static class ReceiptMessageFactory
{
    // The rarities of a piece all link to one another, so the links are followed one level only.
    public static Receipt Create(IReceipt receipt) => Create(receipt, receipt.LinkedReceipts.Select(linked => Create(linked, [])));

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
