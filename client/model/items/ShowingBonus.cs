using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Items;

/// <summary>What a talisman promises for one of its levels: a stat, a perk, or a secret.</summary>
public sealed class ShowingBonus
{
    public ShowingBonus(bool hiden, int level) => (Hiden, Level) = (hiden, level);

    public ShowingBonus(IStatInterval statIntervalBonus, int level) => (StatIntervalBonus, Level) = (statIntervalBonus, level);

    public ShowingBonus(string perk, int level) => (Perk, Level) = (perk, level);

    public IStatInterval? StatIntervalBonus { get; }

    public string? Perk { get; }

    public bool Hiden { get; }

    public int Level { get; }

    /// <summary>What both levels bring together, if they promise the same stat, the same perk or a secret.</summary>
    public ShowingBonus Join(ShowingBonus next) => (StatIntervalBonus, next.StatIntervalBonus) is ({ } one, { } other)
        ? new(new StatInterval(one.Type, one.Group, one.Min.Value + other.Min.Value, one.Max.Value + other.Max.Value), next.Level)
        : next;
}
