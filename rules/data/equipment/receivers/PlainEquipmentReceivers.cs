namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The classes in this file only read tables. The general checks of FileReceiver are enough to validate these tables.

public sealed class CraftModsTableReceiver() : FileReceiver<CraftModKeyTable>("CraftModKeys.csv");

public sealed class CraftNaniteKeysReceiver() : FileReceiver<CraftNaniteKeys>("CraftNaniteKeys.csv");
