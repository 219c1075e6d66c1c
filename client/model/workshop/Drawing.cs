namespace Brassfold.Cinderlot.Model.Workshop;

public interface IDrawing : IReceipt
{
    RarityEnum Rarity { get; }
}

/// <summary>A recipe that the workshop has unlocked permanently.</summary>
public sealed class Drawing(Receipt receipt, RarityEnum rarity) : Receipt(receipt), IDrawing
{
    public RarityEnum Rarity { get; } = rarity;
}
