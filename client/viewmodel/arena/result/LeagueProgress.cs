namespace Brassfold.Cinderlot.ViewModel.Arena;

/// <summary>The new value of a progress bar and the change of this value. Both are fractions of the bar's length.</summary>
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

    /// <summary>Whether the league has a progress bar. Super leagues have none.</summary>
    bool HasProgress { get; }
}

/// <summary>The change of the rating within one league.</summary>
public sealed record LeagueProgress(string LeagueKey, int EloMin, int EloMax, float Value, float Delta) : ILeagueProgress
{
    public LeagueProgress(string leagueKey) : this(leagueKey, 0, 0, 0, 0) => HasProgress = false;

    public bool HasProgress { get; } = true;
}
