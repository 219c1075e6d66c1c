namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>An amount of one currency that a mission pays.</summary>
public sealed record CurrencyMissionReward(CurrencyEnum Type, int Amount);
