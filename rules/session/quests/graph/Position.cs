namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <inheritdoc cref="Position"/>
public interface IPosition
{
    int X { get; }
    int Y { get; }

    /// <summary>Whether the server selects a free cell at random.</summary>
    bool IsRandom { get; }
}

/// <summary>A cell on a map, as defined in a quest.</summary>
public sealed record Position(int X, int Y) : IPosition
{
    public bool IsRandom => X < 0 || Y < 0;
}
