namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// These tables have no rules beyond their unique columns.

public sealed class DailyFuelReceiver() : FileReceiver<DailyFuelMap>("DailyFuel.csv");
