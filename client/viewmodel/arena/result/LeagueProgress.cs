namespace Brassfold.Cinderlot.ViewModel.Arena;

/// <summary>A bar that has moved: where it stands now, and by how much, both as shares of its length.</summary>
public interface IDeltaProgress
{
    float Value { get; }
    float Delta { get; }
}

public interface ILeagueProgress : IDeltaProgress
{
    string LeagueKey { get; }
    int EloMin { get; }
    int EloMax { get; }

    /// <summary>False for a super league, which has no bar.</summary>
    bool HasProgress { get; }
}

/// <summary>How far a battle has moved the rating within one league.</summary>
public sealed record LeagueProgress(string LeagueKey, int EloMin, int EloMax, float Value, float Delta) : ILeagueProgress
{
    public LeagueProgress(string leagueKey) : this(leagueKey, 0, 0, 0, 0) => HasProgress = false;

    public bool HasProgress { get; } = true;
}
