namespace Brassfold.Cinderlot.Model;

/// <summary>A tab of the warehouse, which contains only certain types of items.</summary>
public enum InventoryState
{
    General = 0,
    Equipment = 1,
    Talismans = 2,
    Quest = 3,
}
