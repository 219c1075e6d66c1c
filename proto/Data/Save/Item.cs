namespace Brassfold.Cinderlot.Lib.Save.V16;

/// <summary>
/// A saved item. This file creates its lists with a capacity that fits equipment, which is the most common type of item in large records.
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
