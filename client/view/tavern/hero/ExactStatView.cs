using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>A stat with its fraction, for whoever follows the formulas beside it.</summary>
public sealed class ExactStatView : StatView
{
    protected override string GetValue() =>
        ViewModel is IStatViewModel { Group: StatGroup.Flat, Value.Value: var value } ? $"{value:0.##}" : base.GetValue();
}
