namespace Zelkor.ZelkorLib.Data;

/// <summary>The searchable numbers of a profile or room, for writing.</summary>
public interface IIndexCollection
{
    List<int> IndexInt { get; }

    void Clear();
}

/// <summary>The searchable numbers of a profile or room, for reading.</summary>
public interface IReadOnlyIndexCollection
{
    IReadOnlyList<int> ReadOnlyIndexInt { get; }

    void Clear();
}

/// <summary>The searchable numbers of a profile or room. Searches refer to them by position.</summary>
public class IndexCollection : IIndexCollection, IReadOnlyIndexCollection
{
    public List<int> IndexInt { get; } = [];

    public IReadOnlyList<int> ReadOnlyIndexInt => IndexInt;

    public void Clear() => IndexInt.Clear();

    public override string ToString() => $"{nameof(IndexCollection)}[int={string.Join(',', IndexInt)}]";
}
