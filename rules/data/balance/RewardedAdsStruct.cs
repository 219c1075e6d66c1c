namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>What watching an advertisement earns.</summary>
public sealed class RewardedAdsStruct
{
    public float ManorSpeedUpAmount { get; init; }
    public float ManorSpeedUpTime { get; init; }
    public float AdHardAmount { get; init; }
    public int ArenaInterestRefilAmount { get; init; }
    public float FuelTankAdsThreshold { get; init; }
}
