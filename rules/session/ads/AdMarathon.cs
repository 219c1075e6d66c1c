namespace Brassfold.Cinderlot.Lib.Model;

/// <inheritdoc cref="AdMarathon"/>
public interface IAdMarathon
{
    int TotalWatched { get; }

    void SetAdViewed();
}

/// <summary>Counts all ads that a player has ever watched, and those that he has declined in the tavern.</summary>
public sealed class AdMarathon(int totalWatched = 0) : IAdMarathon
{
    public int TotalWatched { get; private set; } = totalWatched;

    public void SetAdViewed() => TotalWatched++;
}
