namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <inheritdoc cref="Position"/>
public interface IPosition
{
    int X { get; }
    int Y { get; }

    /// <summary>The map chooses a free cell itself.</summary>
    bool IsRandom { get; }
}

/// <summary>A cell of a map that a quest names.</summary>
public sealed record Position(int X, int Y) : IPosition
{
    public bool IsRandom => X < 0 || Y < 0;
}
