using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>Lists the stats that an item has by itself or through one of its mods.</summary>
public sealed class AffixGroupView : CustomBehaviour
{
    private TextLabel nameText = null!;
    private ReforgeIntervalView statTemplate = null!;

    /// <param name="source">The key of the mod, or an empty string for the item itself.</param>
    public AffixGroupView Show(string? source, IEnumerable<IReforgeInterval> intervals)
    {
        AffixGroupView group = this.Clone();
        group.nameText.Text = Localization.GetText(string.IsNullOrEmpty(source) ? "reforge_itemaffix_label" : source + "_name");
        foreach (IReforgeInterval interval in intervals) group.statTemplate.Show(interval);
        return group;
    }
}

/// <summary>Shows the range of a stat after reforging. If the selected nanites change the range, it is green or red.</summary>
public sealed class ReforgeIntervalView : StatRowView
{
    private IReforgeInterval interval = null!;
    private IStatViewModel? present;

    protected override StatType? Type => interval.StatInterval.Type;

    /// <param name="reforgeInterval">The range of the stat.</param>
    /// <param name="now">The current stat of the item, which reforging replaces.</param>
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
