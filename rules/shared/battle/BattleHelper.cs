using System.Collections.Immutable;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The families of effects that every fight creature must treat alike.</summary>
public static class BattleHelper
{
    /// <summary>The lasting effects that a cleanse removes.</summary>
    public static ImmutableArray<EffectTypeEnum> CleanseRemovalEffects { get; } = AllWith(traits => traits.IsCleansed);

    /// <summary>The effects that stay on a creature; all others are applied at once.</summary>
    public static ImmutableArray<EffectTypeEnum> TimedEffects { get; } = AllWith(traits => traits.Lasts);

    /// <summary>The effects that a ward absorbs.</summary>
    public static ImmutableArray<EffectTypeEnum> WardedEffects { get; } = AllWith(traits => traits.IsWarded);

    private static ImmutableArray<EffectTypeEnum> AllWith(Func<EffectTraits, bool> trait) =>
        [.. Enum.GetValues<EffectTypeEnum>().Where(type => trait(EffectTraits.Of(type)))];
}
