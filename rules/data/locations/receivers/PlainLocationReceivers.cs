namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The classes in this file only read tables. The general checks of FileReceiver are enough to validate these tables.

public sealed class DungeonsReceiver() : FileReceiver<DungeonsTable>("Dungeons.csv");

public sealed class DungeonMobSquadsReceiver() : FileReceiver<DungeonMobSquadsTable>("DungeonMobSquads.csv");
