namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The classes in this file only read tables. The general checks of FileReceiver are enough to validate these tables.

public sealed class BarracksStorageReceiver() : FileReceiver<StuffBarrackStorage>("BaracksStorage.csv");

public sealed class ManorLevelReceiver() : FileReceiver<StuffManorLevel>("BaracksStaff.csv");
