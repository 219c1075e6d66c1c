namespace Brassfold.Cinderlot.Lib.Save.V16;

/// <summary>
/// Reserves memory for the lists of a saved item. The sizes fit equipment, which is the most common type in large records.
/// </summary>
public sealed partial class Item
{
    private const int UsualAffixes = 4;
    private const int UsualBaseStats = 2;

    // Creates the lists with a small capacity, because the default capacity of eight entries wastes memory. The lists still grow if
    // necessary.
    partial void OnConstruction()
    {
        Affixes.Capacity = UsualAffixes;
        BaseStats.Capacity = UsualBaseStats;
    }
}
