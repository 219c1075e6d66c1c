namespace Brassfold.Cinderlot.ViewModel.Arena;

public interface ILeagues
{
    /// <summary>The keys of the league badges, lowest first.</summary>
    IReadOnlyList<string> MLeagues { get; }

    IReadOnlyModelItem<string> Current { get; }

    void SetCurrent(string leagueKey);
}

/// <summary>The row of league badges, of which one is highlighted.</summary>
public sealed class Leagues(IEnumerable<string> leagues, string current) : ILeagues
{
    private readonly ModelItem<string> current = new(current);

    public IReadOnlyList<string> MLeagues { get; } = [.. leagues];
    public IReadOnlyModelItem<string> Current => current;

    public void SetCurrent(string leagueKey) => current.Set(leagueKey);
}
