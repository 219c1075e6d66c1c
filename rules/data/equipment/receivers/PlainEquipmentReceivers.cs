namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// These tables have no rules beyond their unique columns.

public sealed class CraftModsTableReceiver() : FileReceiver<CraftModKeyTable>("CraftModKeys.csv");

public sealed class CraftNaniteKeysReceiver() : FileReceiver<CraftNaniteKeys>("CraftNaniteKeys.csv");
