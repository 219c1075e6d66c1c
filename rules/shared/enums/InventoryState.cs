namespace Brassfold.Cinderlot.Model;

/// <summary>A section of the warehouse.</summary>
public enum InventoryState
{
    General = 0,
    Equipment = 1,
    Talismans = 2,
    Quest = 3,
}
