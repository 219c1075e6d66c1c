namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// These tables have no rules beyond their unique columns.

public sealed class BlacksmithDataTableReceiver() : FileReceiver<BlacksmithDataTable>("CraftMech.csv");
