namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>The index entry that orders a search.</summary>
public interface IOrderingIndex
{
    int Index { get; set; }
}

/// <summary>Orders by an index entry, or by its distance from <see cref="CloseTo"/> when that is given.</summary>
public class OrderingIndexInt(int index, int? closeTo = null) : IOrderingIndex
{
    public int Index { get; set; } = index;

    public int? CloseTo { get; set; } = closeTo;
}
