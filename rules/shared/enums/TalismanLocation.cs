namespace Brassfold.Cinderlot.Model;

/// <summary>The place where the player upgrades a talisman: in the warehouse or on a hero in the tavern.</summary>
public enum TalismanLocation
{
    Warehouse = 0,
    Tavern = 1,
}
