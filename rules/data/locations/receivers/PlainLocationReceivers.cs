namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// These tables have no rules beyond their unique columns.

public sealed class DungeonsReceiver() : FileReceiver<DungeonsTable>("Dungeons.csv");

public sealed class DungeonMobSquadsReceiver() : FileReceiver<DungeonMobSquadsTable>("DungeonMobSquads.csv");
