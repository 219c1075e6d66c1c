namespace Brassfold.Cinderlot.Model;

/// <summary>The window in which the player uses a talisman.</summary>
public enum TalismanLocation
{
    Warehouse = 0,
    Tavern = 1,
}
