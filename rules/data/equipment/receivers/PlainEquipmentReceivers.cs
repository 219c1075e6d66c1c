namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The tables in this file need no validation rules of their own. The general checks of FileReceiver are enough.

public sealed class CraftModsTableReceiver() : FileReceiver<CraftModKeyTable>("CraftModKeys.csv");

public sealed class CraftNaniteKeysReceiver() : FileReceiver<CraftNaniteKeys>("CraftNaniteKeys.csv");
