namespace Brassfold.Cinderlot.Model.Arena;

/// <summary>What an arena battle has changed; the default stands for no battle yet.</summary>
public readonly record struct ArenaBattleResult(
    bool Victory,
    int Elo,
    int EloDelta,
    int VictoryTokens,
    string EnemyNickname,
    int PreviousLeaguePriority,
    int TakenLeaguePriority,
    bool StayInSuperLeague);
