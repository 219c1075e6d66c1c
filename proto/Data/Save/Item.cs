namespace Brassfold.Cinderlot.Lib.Save.V16;

/// <summary>Sizes the lists of a saved item for a piece of equipment, which most items of a large record are.</summary>
public sealed partial class Item
{
    private const int UsualAffixes = 4;
    private const int UsualBaseStats = 2;

    // A list that is parsed into would start with room for eight. These still grow when they must.
    partial void OnConstruction()
    {
        Affixes.Capacity = UsualAffixes;
        BaseStats.Capacity = UsualBaseStats;
    }
}
