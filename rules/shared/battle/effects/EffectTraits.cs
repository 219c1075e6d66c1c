namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>What an effect type is. Fights, AI, tables and texts all ask here, so a new type is described once.</summary>
public readonly record struct EffectTraits
{
    /// <summary>Whether it stays on a creature; any other is applied at once.</summary>
    public bool Lasts { get; private init; }

    /// <summary>Whether it changes the stat that it names, for as long as it lasts.</summary>
    public bool ChangesStat { get; private init; }

    /// <summary>Whether its length counts blows instead of turns.</summary>
    public bool CountsBlows { get; private init; }

    /// <summary>Whether a cleanse removes it.</summary>
    public bool IsCleansed { get; private init; }

    /// <summary>Whether a ward absorbs it.</summary>
    public bool IsWarded { get; private init; }

    /// <summary>The stat of its caster that makes it stronger, in percent.</summary>
    public StatType? ScaledBy { get; private init; }

    /// <summary>Whom an AI leaves out when it casts it.</summary>
    public WastedOn WastedOn { get; private init; }

    /// <summary>Whether an AI keeps a skill with it until there is somebody on whom neither of its effects is wasted.</summary>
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

        // What a creature gets in place of an effect. No skill has one.
        EffectTypeEnum.Missed or EffectTypeEnum.None => new() { WastedOn = WastedOn.Everybody },
    };
}
