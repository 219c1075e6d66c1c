namespace Brassfold.Cinderlot.Model;

/// <summary>A category of quest items.</summary>
public enum QuestItemEnum
{
    None = 0,
    Books = 1,
    QuestItems = 2,
    Consumables = 3,
    AutoConsumable = 4,
}
