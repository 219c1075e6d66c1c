using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.View;

/// <summary>Shows the range of a stat that is not determined yet.</summary>
public sealed class StatIntervalQView : StatRowView
{
    private IStatIntervalBaseViewModel viewModel = null!;

    protected override StatType? Type => (viewModel as IStatIntervalViewModel)?.Type;

    public void Initialize(IStatIntervalBaseViewModel interval)
    {
        viewModel = interval;
        Follow(interval.Min, interval.Max);
    }

    protected override string GetValue() => UITextHelper.StatValueFormatter.Format(viewModel);
}
