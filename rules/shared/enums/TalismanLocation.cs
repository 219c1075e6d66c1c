namespace Brassfold.Cinderlot.Model;

/// <summary>Where a talisman is being handled.</summary>
public enum TalismanLocation
{
    Warehouse = 0,
    Tavern = 1,
}
