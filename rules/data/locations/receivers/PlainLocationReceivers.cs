namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// For these tables, the general checks are enough.

public sealed class DungeonsReceiver() : FileReceiver<DungeonsTable>("Dungeons.csv");

public sealed class DungeonMobSquadsReceiver() : FileReceiver<DungeonMobSquadsTable>("DungeonMobSquads.csv");
