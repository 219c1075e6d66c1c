namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the balance constants. <see cref="GlobalVariablesValidator"/> validates them.</summary>
public sealed class BaseStatsReceiver() : FileReceiver<StuffBaseStat>("BaseStats.csv");
