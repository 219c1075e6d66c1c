using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.Stats;

public interface ITavernStatViewModel : IStatViewModel
{
    decimal Difference { get; set; }

    /// <summary>Whether the row was only added because the other item has this stat.</summary>
    bool Stub { get; }
}

/// <summary>A stat that is compared with the same stat of another item.</summary>
public sealed class TavernStatViewModel(IReadOnlyStat stat, bool stub = false) : StatViewModel(stat), ITavernStatViewModel
{
    public decimal Difference { get; set; }

    public bool Stub => stub;

    public void SetDifference(decimal difference) => Difference = difference;
}
