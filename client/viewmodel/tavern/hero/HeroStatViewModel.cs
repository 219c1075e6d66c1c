/*
 * Turns a decimal stat into a whole-number text and the step between the last two displayed
 * numbers. A change of the stat reaches Show, which compares the new whole number with the
 * remembered one and then replaces it. The label follows the language separately.
 */
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface IHeroStatViewModel
{
    StatType StatType { get; }
    IReadOnlyModelItem<string> IconStringRepresentation { get; }
    IReadOnlyModelItem<string> StatTypeLabel { get; }
    IReadOnlyModelItem<string> StatValue { get; }

    /// <summary>The last change of the stat, as the difference between the displayed whole numbers.</summary>
    IReadOnlyModelItem<decimal> Difference { get; }
}

/// <summary>View-model of a stat in the hero's window.</summary>
public sealed class HeroStatViewModel : BaseBindable, IHeroStatViewModel
{
    private readonly ModelItem<string> label = new("");
    private readonly ModelItem<string> text = new("");
    private readonly ModelItemWithoutCheck<decimal> difference = new(0);
    /// <summary>
    /// The whole number that the next change is compared with. Show must read it before overwriting
    /// it.
    /// </summary>
    private decimal shown;

    public HeroStatViewModel(IReadOnlyStat stat, ILocalization localization)
    {
        StatType = stat.Type;
        IconStringRepresentation = new ModelItem<string>(Helper.GetTextSprite(stat.Type));
        // Set before Show is bound, so that a first call with the current value gives a difference
        // of 0 and not the entire stat.
        shown = Math.Floor(stat.Value.Value);
        Bind(stat.Value, Show);
        BindWithoutArgument(localization.Language, () => label.Set(stat.Type.Localize("effectdmg", localization)));
    }

    public StatType StatType { get; }
    public IReadOnlyModelItem<string> IconStringRepresentation { get; }
    public IReadOnlyModelItem<string> StatTypeLabel => label;
    public IReadOnlyModelItem<string> StatValue => text;
    public IReadOnlyModelItem<decimal> Difference => difference;

    private void Show(decimal value)
    {
        // Round down before subtracting, so that the difference matches the visible numbers. From
        // 10.9 to 11.2 the text goes from 10 to 11 and the difference is 1. From 10.2 to 10.9 both
        // stay the same and the difference is 0.
        decimal whole = Math.Floor(value);
        difference.Set(whole - shown);
        shown = whole;
        text.Set($"{whole}");
    }
}
