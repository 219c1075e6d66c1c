namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The rewards for watching advertisements, and the highest fuel level at which the game offers fuel for one.</summary>
public sealed class RewardedAdsStruct
{
    public float ManorSpeedUpAmount { get; init; }
    public float ManorSpeedUpTime { get; init; }
    public float AdHardAmount { get; init; }
    public int ArenaInterestRefilAmount { get; init; }
    public float FuelTankAdsThreshold { get; init; }
}
