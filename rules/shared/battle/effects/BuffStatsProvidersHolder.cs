/*
 * Holds the buffs in a list and raises an event for each addition and removal, so that subscribers
 * can follow the changes. The range methods go through Add and Remove, so each buff raises its own
 * event.
 */
using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The buffs and debuffs of a creature, which change its stats.</summary>
public sealed class BuffStatsProvidersHolder : IStatsProvidersHolder
{
    private readonly List<MagicSkillEffectInstance> buffs = [];

    public event Action<IStatsProvider<IReadOnlyStat>>? OnStatsProviderAdded;

    public event Action<IStatsProvider<IReadOnlyStat>>? OnStatsProviderRemoved;

    public IReadOnlyList<MagicSkillEffectInstance> Buffs => buffs;

    public IEnumerable<IStatsProvider<IReadOnlyStat>> StatsProviders => buffs;

    public void Add(MagicSkillEffectInstance buff)
    {
        buffs.Add(buff);
        OnStatsProviderAdded?.Invoke(buff);
    }

    public void AddRange(IEnumerable<MagicSkillEffectInstance> buffs)
    {
        foreach (MagicSkillEffectInstance buff in buffs)
            Add(buff);
    }

    public void Remove(MagicSkillEffectInstance buff)
    {
        // Throws before the event, so subscribers hear of a removal only if the buff was held.
        if (!buffs.Remove(buff)) throw new ArgumentException("Buff to delete not found");
        OnStatsProviderRemoved?.Invoke(buff);
    }

    public void RemoveRange(Func<MagicSkillEffectInstance, bool> predicate) => RemoveRange(buffs.Where(predicate));

    public void RemoveRange(IEnumerable<MagicSkillEffectInstance> buffs)
    {
        // Copies first, because the predicate overload passes a query over the field itself, which
        // Remove changes during the loop.
        foreach (MagicSkillEffectInstance buff in buffs.ToArray())
            Remove(buff);
    }
}
