namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Tells of one item that was put somewhere, also when it joined a stack.</summary>
public delegate void ItemAddedDelegate(Item item);

/// <summary>Tells the new totals of what has changed: items by key, currencies and resources by name.</summary>
public delegate void ItemsCountChangedDelegate(Dictionary<string, int> itemCounts);
