namespace Brassfold.Cinderlot.Model.Arena;

/// <summary>The result of an arena battle. The default value means that no battle has taken place yet.</summary>
public readonly record struct ArenaBattleResult(
    bool Victory,
    int Elo,
    int EloDelta,
    int VictoryTokens,
    string EnemyNickname,
    int PreviousLeaguePriority,
    int TakenLeaguePriority,
    bool StayInSuperLeague);
