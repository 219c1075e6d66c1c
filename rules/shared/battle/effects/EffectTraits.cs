namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The properties of an effect type. Battles, AI, table validation and texts all use this description.</summary>
public readonly record struct EffectTraits
{
    /// <summary>Whether the effect lasts for some time. Other effects are applied immediately.</summary>
    public bool Lasts { get; private init; }

    /// <summary>Whether the effect changes a stat while it lasts.</summary>
    public bool ChangesStat { get; private init; }

    /// <summary>
    /// Whether the length of the effect is the number of strikes or of ward charges. The length of all other effects is a number of turns.
    /// </summary>
    public bool CountsHits { get; private init; }

    /// <summary>Whether a cleanse removes the effect.</summary>
    public bool IsCleansed { get; private init; }

    /// <summary>Whether a ward absorbs the effect.</summary>
    public bool IsWarded { get; private init; }

    /// <summary>The stat of the sender that increases the effect by its value in percent, or null if there is none.</summary>
    public StatType? ScaledBy { get; private init; }

    /// <summary>The creatures on which the effect would be useless. The AI normally does not choose them as targets.</summary>
    public UselessOn UselessOn { get; private init; }

    /// <summary>
    /// Whether the AI uses a skill with this effect only if the effect is useful for at least one target. If both effects of the skill have
    /// this property, both must be useful for the same target.
    /// </summary>
    public bool NeedsUsefulTarget { get; private init; }

    public static EffectTraits Of(EffectTypeEnum type) => type switch
    {
        EffectTypeEnum.Dmg_Instant => new() { UselessOn = UselessOn.None },
        EffectTypeEnum.Dmg_Timed => new() { UselessOn = UselessOn.None, Lasts = true, IsCleansed = true },
        EffectTypeEnum.SerialStrike => new() { UselessOn = UselessOn.None, CountsHits = true },

        EffectTypeEnum.Heal_Instant => new() { UselessOn = UselessOn.None, ScaledBy = StatType.Heal },
        EffectTypeEnum.Heal_Timed => new() { UselessOn = UselessOn.None, ScaledBy = StatType.Heal, Lasts = true },
        EffectTypeEnum.Cleanse => new() { UselessOn = UselessOn.None, NeedsUsefulTarget = true },

        EffectTypeEnum.Buff =>
            new() { UselessOn = UselessOn.WithSameEffect, ScaledBy = StatType.Buff, Lasts = true, ChangesStat = true },
        EffectTypeEnum.Debuff => Of(EffectTypeEnum.Buff) with { IsCleansed = true, IsWarded = true },
        EffectTypeEnum.Ward => new() { UselessOn = UselessOn.WithSameEffect, Lasts = true, CountsHits = true },

        EffectTypeEnum.Taunt => new() { UselessOn = UselessOn.DrawingAttacks, Lasts = true, NeedsUsefulTarget = true },
        EffectTypeEnum.Mark => new() { UselessOn = UselessOn.DrawingAttacks, Lasts = true, IsCleansed = true, IsWarded = true },
        EffectTypeEnum.Confusion =>
            new() { UselessOn = UselessOn.WithSameType, Lasts = true, IsCleansed = true, IsWarded = true, NeedsUsefulTarget = true },

        EffectTypeEnum.SlowedOnce => new() { UselessOn = UselessOn.WithSameType, IsWarded = true, NeedsUsefulTarget = true },
        EffectTypeEnum.SpeededOnce => new() { UselessOn = UselessOn.None },

        // Missed and None are only placeholders in the queues of effects. Skills cannot have them.
        EffectTypeEnum.Missed or EffectTypeEnum.None => new() { UselessOn = UselessOn.All },
    };
}
