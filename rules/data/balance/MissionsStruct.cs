/*
 * Carries the mission constants as init-only values, so code that holds an instance cannot
 * reassign them, and a property that is not set keeps 0. GlobalVariablesValidator has no rule for
 * this group. TimerSkipHardCost is decimal while the rates are float, and C# needs a cast to
 * combine the two in a calculation.
 */
namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The balance constants of outpost missions, such as their number, timers and reward rates.</summary>
public sealed class MissionsStruct
{
    public float MissionsPowerReqRand { get; init; }
    public int FactionLevelRewardInfluence { get; init; }
    public float SoftToHardExchangeRate { get; init; }
    public decimal TimerSkipHardCost { get; init; }
    public int AdSkipTreshold { get; init; }
    public int FreeSkipTreshold { get; init; }
    public int FreeRestockTimer { get; init; }
    public int FactionMissionPullMax { get; init; }
    public float RewardSoftPerMinute { get; init; }
    public float RewardXpPerMinute { get; init; }
    public float RewardSXRelationshipMod { get; init; }
    public float RewardSXFameMod { get; init; }
    public float RewardItemPointDistr { get; init; }
    public int RewardFamePerMin { get; init; }
    public int RewardRespectPerMin { get; init; }
    public int JobSlotAmount { get; init; }
    public int JobsSlotFreeAmount { get; init; }
    public int AdTimerSkip { get; init; }
}
