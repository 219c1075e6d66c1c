namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>The index entry by which a search sorts its results.</summary>
public interface IOrderingIndex
{
    int Index { get; set; }
}

/// <summary>Sorts search results by an index entry, or by its distance from <see cref="CloseTo"/> if that is set.</summary>
public class OrderingIndexInt(int index, int? closeTo = null) : IOrderingIndex
{
    public int Index { get; set; } = index;

    public int? CloseTo { get; set; } = closeTo;
}
