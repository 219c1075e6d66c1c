namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// These tables have no rules beyond their unique columns.

public sealed class BarracksStorageReceiver() : FileReceiver<StuffBarrackStorage>("BaracksStorage.csv");

public sealed class ManorLevelReceiver() : FileReceiver<StuffManorLevel>("BaracksStaff.csv");
