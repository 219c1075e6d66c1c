using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.Stats;

public interface ITavernStatViewModel : IStatViewModel
{
    decimal Difference { get; set; }

    /// <summary>A row for a stat that only the other item has.</summary>
    bool Stub { get; }
}

/// <summary>A stat that is compared with the same stat of another item.</summary>
public sealed class TavernStatViewModel(IReadOnlyStat stat, bool stub = false) : StatViewModel(stat), ITavernStatViewModel
{
    public decimal Difference { get; set; }

    public bool Stub => stub;

    public void SetDifference(decimal difference) => Difference = difference;
}
