using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Shows a stat with its decimals, for players who check the formulas below it.</summary>
public sealed class ExactStatView : StatView
{
    protected override string GetValue() =>
        ViewModel is IStatViewModel { Group: StatGroup.Flat or StatGroup.Rating, Value.Value: var value }
            ? $"{value:0.##}"
            : base.GetValue();
}
