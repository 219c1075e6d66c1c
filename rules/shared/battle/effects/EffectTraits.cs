namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The properties of an effect type. Battles, AI, table validation and texts all use this description.</summary>
public readonly record struct EffectTraits
{
    /// <summary>Whether the effect lasts for some time. Other effects are applied immediately.</summary>
    public bool Lasts { get; private init; }

    /// <summary>Whether the effect changes a stat while it lasts.</summary>
    public bool ChangesStat { get; private init; }

    /// <summary>Whether the length of the effect is a number of hits instead of turns.</summary>
    public bool CountsBlows { get; private init; }

    /// <summary>Whether a cleanse removes the effect.</summary>
    public bool IsCleansed { get; private init; }

    /// <summary>Whether a ward absorbs the effect.</summary>
    public bool IsWarded { get; private init; }

    /// <summary>The stat of the sender that increases the effect, in percent.</summary>
    public StatType? ScaledBy { get; private init; }

    /// <summary>The creatures on which the effect is useless. The AI does not choose them as targets.</summary>
    public WastedOn WastedOn { get; private init; }

    /// <summary>
    /// Whether the AI uses a skill with this effect only if both of the skill's effects are useful for at least one target.
    /// </summary>
    public bool AwaitsTarget { get; private init; }

    public static EffectTraits Of(EffectTypeEnum type) => type switch
    {
        EffectTypeEnum.Dmg_Instant => new() { WastedOn = WastedOn.Nobody },
        EffectTypeEnum.Dmg_Timed => new() { WastedOn = WastedOn.Nobody, Lasts = true, IsCleansed = true },
        EffectTypeEnum.SerialStrike => new() { WastedOn = WastedOn.Nobody, CountsBlows = true },

        EffectTypeEnum.Heal_Instant => new() { WastedOn = WastedOn.Nobody, ScaledBy = StatType.Heal },
        EffectTypeEnum.Heal_Timed => new() { WastedOn = WastedOn.Nobody, ScaledBy = StatType.Heal, Lasts = true },
        EffectTypeEnum.Cleanse => new() { WastedOn = WastedOn.Nobody, AwaitsTarget = true },

        EffectTypeEnum.Buff =>
            new() { WastedOn = WastedOn.HoldersOfItsKey, ScaledBy = StatType.Buff, Lasts = true, ChangesStat = true },
        EffectTypeEnum.Debuff => Of(EffectTypeEnum.Buff) with { IsCleansed = true, IsWarded = true },
        EffectTypeEnum.Ward => new() { WastedOn = WastedOn.HoldersOfItsKey, Lasts = true, CountsBlows = true },

        EffectTypeEnum.Taunt => new() { WastedOn = WastedOn.WhoeverDrawsAttacks, Lasts = true, AwaitsTarget = true },
        EffectTypeEnum.Mark => new() { WastedOn = WastedOn.WhoeverDrawsAttacks, Lasts = true, IsCleansed = true, IsWarded = true },
        EffectTypeEnum.Confusion =>
            new() { WastedOn = WastedOn.HoldersOfItsType, Lasts = true, IsCleansed = true, IsWarded = true, AwaitsTarget = true },

        EffectTypeEnum.SlowedOnce => new() { WastedOn = WastedOn.HoldersOfItsType, IsWarded = true, AwaitsTarget = true },
        EffectTypeEnum.SpeededOnce => new() { WastedOn = WastedOn.Nobody },

        // These are placeholders in the queues. Skills cannot have them.
        EffectTypeEnum.Missed or EffectTypeEnum.None => new() { WastedOn = WastedOn.Everybody },
    };
}
