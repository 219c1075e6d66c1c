using System.Collections.Immutable;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Contains lists of effect types that battles treat in the same way.</summary>
public static class BattleHelper
{
    /// <summary>The lasting effects that a cleanse removes.</summary>
    public static ImmutableArray<EffectTypeEnum> CleanseRemovalEffects { get; } = AllWith(traits => traits.IsCleansed);

    /// <summary>The effects that last for some time. All others are applied immediately.</summary>
    public static ImmutableArray<EffectTypeEnum> TimedEffects { get; } = AllWith(traits => traits.Lasts);

    /// <summary>The effects that a ward absorbs.</summary>
    public static ImmutableArray<EffectTypeEnum> WardedEffects { get; } = AllWith(traits => traits.IsWarded);

    private static ImmutableArray<EffectTypeEnum> AllWith(Func<EffectTraits, bool> trait) =>
        [.. Enum.GetValues<EffectTypeEnum>().Where(type => trait(EffectTraits.Of(type)))];
}
