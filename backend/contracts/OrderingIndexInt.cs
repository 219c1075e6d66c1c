namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>Selects the searchable number by which a search sorts its results.</summary>
public interface IOrderingIndex
{
    int Index { get; set; }
}

/// <summary>
/// Sorts search results by one of their searchable numbers. If <see cref="CloseTo"/> is set, sorts them by the difference between this
/// number and that value.
/// </summary>
public class OrderingIndexInt(int index, int? closeTo = null) : IOrderingIndex
{
    public int Index { get; set; } = index;

    public int? CloseTo { get; set; } = closeTo;
}
