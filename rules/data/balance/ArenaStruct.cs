namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The balance constants of the arena, such as those for the rating, seasons, energy, matchmaking and shop.</summary>
public sealed class ArenaStruct
{
    internal const string DateForm = "dd/MM/yyyy";

    public int StartElo { get; init; }
    public float EResultArg1 { get; init; }
    public float EResultArg2 { get; init; }
    public int PvPDailyWinAmount { get; init; }
    public int SuperLeagueEloStart { get; init; }
    public int MatchmakingStreakOneMulti { get; init; }
    public int MatchmakingStreakTwoMulti { get; init; }
    public int RatingFakeResistDistr { get; init; }
    public decimal ArenaFakeStatMulti { get; init; }
    public string FirstSeasonStartDate { get; init; } = "";
    public int RatingSeasonLength { get; init; }
    public int ArenaCombatEntryCost { get; init; }
    public int ArenaAttentionMax { get; init; }
    public int ArenaAttentionAmount { get; init; }
    public int ArenaAttentionCapCost { get; init; }
    public int ArenaAttentionRecoveryTime { get; init; }
    public int OfferLeagueDeltaMax { get; init; }
    public int OfferSetTimer { get; init; }
    public float ArenaFakeWaitMin { get; init; }
    public float ArenaFakeWaitMax { get; init; }
    public float CombatFakeWaitMin { get; init; }
    public float CombatFakeWaitMax { get; init; }
    public decimal ArenaFakeStatMultiMax { get; init; }
    public int RematchCooldown { get; init; }
}
