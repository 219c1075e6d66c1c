namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Handles an item that was added, either as a new item or to an existing stack.</summary>
public delegate void ItemAddedDelegate(Item item);

/// <summary>Handles changed amounts. Contains the new totals of items by key, and of currencies and resources by name.</summary>
public delegate void ItemsCountChangedDelegate(Dictionary<string, int> itemCounts);
