namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads a table that has no rules of its own.</summary>
public sealed class TavernParamsReceiver() : FileReceiver<StuffTavernParam>("TavernParams.csv");
