namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// For these tables, the general checks are enough.

public sealed class CraftModsTableReceiver() : FileReceiver<CraftModKeyTable>("CraftModKeys.csv");

public sealed class CraftNaniteKeysReceiver() : FileReceiver<CraftNaniteKeys>("CraftNaniteKeys.csv");
