namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the steps of the enrage effect.</summary>
public sealed class CombatEnrageReceiver() : FileReceiver<CombatEnrage>("CombatEnrage.csv");
