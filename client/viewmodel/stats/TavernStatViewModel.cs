using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.Stats;

public interface ITavernStatViewModel : IStatViewModel
{
    decimal Difference { get; set; }

    /// <summary>Whether the item does not have this stat. The row was only added because the compared item has it.</summary>
    bool Stub { get; }
}

/// <summary>A stat that is compared with the same stat of another item.</summary>
public sealed class TavernStatViewModel(IReadOnlyStat stat, bool stub = false) : StatViewModel(stat), ITavernStatViewModel
{
    public decimal Difference { get; set; }

    public bool Stub => stub;

    public void SetDifference(decimal difference) => Difference = difference;
}
