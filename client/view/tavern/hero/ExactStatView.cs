using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>A stat with its fraction, for whoever follows the formulas beside it.</summary>
public sealed class ExactStatView : StatView
{
    // Whole numbers have their zeros, too, so that the column stands straight.
    protected override string GetValue() =>
        ViewModel is IStatViewModel { Group: StatGroup.Flat or StatGroup.Rating, Value.Value: var value }
            ? $"{value:0.##}"
            : base.GetValue();
}
