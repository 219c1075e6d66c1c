namespace Brassfold.Cinderlot.Model.Workshop;

public interface IDrawing : IReceipt
{
    RarityEnum Rarity { get; }
}

/// <summary>A design: a recipe that does not consume a blueprint when the player uses it.</summary>
public sealed class Drawing(Receipt receipt, RarityEnum rarity) : Receipt(receipt), IDrawing
{
    public RarityEnum Rarity { get; } = rarity;
}
