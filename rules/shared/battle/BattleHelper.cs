using System.Collections.Immutable;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The families of effects that every fight creature must treat alike.</summary>
public static class BattleHelper
{
    /// <summary>The lasting effects that a cleanse removes.</summary>
    public static ImmutableArray<EffectTypeEnum> CleanseRemovalEffects { get; } =
        [EffectTypeEnum.Debuff, EffectTypeEnum.Mark, EffectTypeEnum.Dmg_Timed, EffectTypeEnum.Confusion];

    /// <summary>The effects that stay on a creature; all others are applied at once.</summary>
    public static ImmutableArray<EffectTypeEnum> TimedEffects { get; } =
    [
        EffectTypeEnum.Buff, EffectTypeEnum.Debuff, EffectTypeEnum.Heal_Timed, EffectTypeEnum.Dmg_Timed,
        EffectTypeEnum.Taunt, EffectTypeEnum.Mark, EffectTypeEnum.Ward, EffectTypeEnum.Confusion,
    ];

    /// <summary>The effects that a ward absorbs.</summary>
    public static ImmutableArray<EffectTypeEnum> WardedEffects { get; } =
        [EffectTypeEnum.Debuff, EffectTypeEnum.SlowedOnce, EffectTypeEnum.Mark, EffectTypeEnum.Confusion];
}
