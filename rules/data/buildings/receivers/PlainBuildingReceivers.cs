namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// For these tables, the general checks are enough.

public sealed class BarracksStorageReceiver() : FileReceiver<StuffBarrackStorage>("BaracksStorage.csv");

public sealed class ManorLevelReceiver() : FileReceiver<StuffManorLevel>("BaracksStaff.csv");
