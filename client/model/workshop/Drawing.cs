namespace Brassfold.Cinderlot.Model.Workshop;

public interface IDrawing : IReceipt
{
    RarityEnum Rarity { get; }
}

/// <summary>A design: a recipe that the player can use any number of times, once it is unlocked.</summary>
public sealed class Drawing(Receipt receipt, RarityEnum rarity) : Receipt(receipt), IDrawing
{
    public RarityEnum Rarity { get; } = rarity;
}
