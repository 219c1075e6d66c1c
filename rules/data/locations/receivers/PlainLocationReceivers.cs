namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The tables in this file need no validation rules of their own. The general checks of FileReceiver are enough.

public sealed class DungeonsReceiver() : FileReceiver<DungeonsTable>("Dungeons.csv");

public sealed class DungeonMobSquadsReceiver() : FileReceiver<DungeonMobSquadsTable>("DungeonMobSquads.csv");
