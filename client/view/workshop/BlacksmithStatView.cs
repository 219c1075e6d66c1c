namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>What the smith adds to a stat of every piece.</summary>
public sealed class BlacksmithStatView : StatView
{
    protected override string GetValue() => Percent(ViewModel.Value.Value);

    public static string Percent(decimal share) => $"{share * 100:0.##}%";
}
