using Brassfold.Cinderlot.ViewModel.Stats;
using static Brassfold.Cinderlot.ViewModel.UITextHelper;

namespace Brassfold.Cinderlot.View;

/// <summary>Shows a stat. If it is compared with another one, an arrow shows the difference.</summary>
public class StatView : StatRowView
{
    [SetByCode]
    protected IStatBaseViewModel ViewModel { get; private set; } = null!;

    protected override StatType? Type => (ViewModel as IStatViewModel)?.Type;

    public void Initialize(IStatBaseViewModel viewModel)
    {
        ViewModel = viewModel;
        Follow(viewModel.Value);
    }

    protected override string GetValue() => ViewModel switch
    {
        ITavernStatViewModel compared => FormatChanged(compared, compared.Difference),
        IReforgeStatViewModel reforged => FormatChanged(reforged, reforged.Difference),
        IStatViewModel stat => StatValueFormatter.Format(stat),
        IRandomStatViewModel random => $"{random.Value.Value}",
        _ => throw new NotSupportedException($"{ViewModel.GetType()} is not supported in {nameof(GetValue)}"),
    };

    private static string FormatChanged(IStatViewModel stat, decimal difference)
    {
        // Calculate the difference of the truncated numbers, so that it matches the numbers that the player sees.
        decimal value = stat.Value.Value;
        return StatValueFormatter.Format(stat) + Helper.GetArrowText((int)value - (int)(value - difference));
    }
}
