using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>What the thing itself, or one of its mods, adds to its stats.</summary>
public sealed class AffixGroupView : CustomBehaviour
{
    private TextLabel nameText = null!;
    private ReforgeIntervalView statTemplate = null!;

    /// <param name="source">The key of the mod; empty for the thing itself.</param>
    public AffixGroupView Show(string? source, IEnumerable<IReforgeInterval> intervals)
    {
        AffixGroupView group = this.Clone();
        group.nameText.Text = Localization.GetText(string.IsNullOrEmpty(source) ? "reforge_itemaffix_label" : source + "_name");
        foreach (IReforgeInterval interval in intervals) group.statTemplate.Show(interval);
        return group;
    }
}

/// <summary>The range in which a stat will be rolled, green or red where the powder moves it.</summary>
public sealed class ReforgeIntervalView : StatRowView
{
    private IReforgeInterval interval = null!;
    private IStatViewModel? present;

    protected override StatType? Type => interval.StatInterval.Type;

    /// <param name="reforgeInterval">The range.</param>
    /// <param name="now">What the piece has, which the player stakes.</param>
    public ReforgeIntervalView Show(IReforgeInterval reforgeInterval, IStatViewModel? now = null)
    {
        ReforgeIntervalView row = this.Clone();
        row.interval = reforgeInterval;
        row.present = now;
        row.Follow(reforgeInterval.StatInterval.Min, reforgeInterval.StatInterval.Max);
        return row;
    }

    protected override string GetValue()
    {
        string range = UITextHelper.StatValueFormatter.Format(interval.StatInterval);
        if (interval.NaniteMod != 1) range = range.Color(interval.NaniteMod > 1 ? UIColors.Green : UIColors.Red);
        return present is null
            ? range
            : $"{UITextHelper.StatValueFormatter.Format(present)} {Helper.GetTextSprite("arrow_light_right")} {range}";
    }
}
