using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Items;

/// <summary>The bonus that the UI shows for a level of a talisman: a stat, a perk or a hidden bonus.</summary>
public sealed class ShowingBonus
{
    public ShowingBonus(bool hiden, int level) => (Hiden, Level) = (hiden, level);

    public ShowingBonus(IStatInterval statIntervalBonus, int level) => (StatIntervalBonus, Level) = (statIntervalBonus, level);

    public ShowingBonus(string perk, int level) => (Perk, Level) = (perk, level);

    public IStatInterval? StatIntervalBonus { get; }

    public string? Perk { get; }

    public bool Hiden { get; }

    public int Level { get; }

    /// <summary>
    /// Combines the bonuses of two levels into one and adds the values of their stats. Both levels must have the same stat, the same perk
    /// or a hidden bonus.
    /// </summary>
    public ShowingBonus Join(ShowingBonus next) => (StatIntervalBonus, next.StatIntervalBonus) is ({ } one, { } other)
        ? new(new StatInterval(one.Type, one.Group, one.Min.Value + other.Min.Value, one.Max.Value + other.Max.Value), next.Level)
        : next;
}
