using Brassfold.Cinderlot.Model.Developer;

namespace Brassfold.Cinderlot.ViewModel.Developer;

/// <summary>A mod whose affixes are selected one after another.</summary>
public sealed class TModViewModel(TMod mod)
{
    private readonly List<TAffixViewModel> affixes = [];

    public string Key => mod.Key;

    public IReadOnlyList<TAffixViewModel> Affixes => affixes;

    public bool IsComplete => affixes.Count == mod.Slots.Count;

    /// <summary>The affixes that can be selected for the first empty slot.</summary>
    internal IReadOnlyList<TAffix> NextAffixes => mod.Slots[affixes.Count].Affixes;

    internal void Add(TAffixViewModel affix) => affixes.Add(affix);

    internal TMod ToMod() => new(Key, [.. affixes.Select(affix => affix.ToSlot())]);
}
