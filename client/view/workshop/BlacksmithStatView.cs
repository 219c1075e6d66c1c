namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>Shows what the blacksmith adds to a stat of new equipment.</summary>
public sealed class BlacksmithStatView : StatView
{
    protected override string GetValue() => Percent(ViewModel.Value.Value);

    public static string Percent(decimal share) => $"{share * 100:0.##}%";
}
