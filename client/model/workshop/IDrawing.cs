namespace Brassfold.Cinderlot.Model.Workshop;

// PENDING(things)
public interface IDrawing
{
    string Key { get; }
    RarityEnum Rarity { get; }
}
