namespace Brassfold.Cinderlot.Model;

/// <summary>The category of an item in the table of quest items, such as books or consumables.</summary>
public enum QuestItemEnum
{
    None = 0,
    Books = 1,
    QuestItems = 2,
    Consumables = 3,
    AutoConsumable = 4,
}
