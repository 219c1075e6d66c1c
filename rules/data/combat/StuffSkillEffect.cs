namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>What one effect of a skill does, to whom and for how long.</summary>
public sealed class StuffSkillEffect : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public string PersonalEffectVFX { get; init; } = "";
    public SkillTargetEnum TargetType { get; init; }
    public TargetAmountEnum TargetAmount { get; init; }

    [DataName("TypeEffect")]
    public EffectTypeEnum EffectType { get; init; }

    /// <summary>The resistance that reduces the damage or, for a buff, the stat that it changes.</summary>
    [DataName("TypeDamage")]
    public StatType DamageType { get; init; }

    /// <summary>In percent, before accuracy and evasion. Accuracy can make up for a negative one.</summary>
    [DataName("ChanceHit"), Within(1, MayBeNegative = true)]
    public decimal HitChance { get; init; }

    /// <summary>In percent, before the creature's own chance is added. A critical hit does twice as much.</summary>
    [DataName("ChanceCrit")]
    public decimal CritChance { get; init; }

    /// <summary>Adds to the amount this many times the weapon power.</summary>
    public decimal WeaponPowerMulti { get; init; }

    /// <summary>Adds to the amount a stat, times the next column.</summary>
    public StatType AmountParam { get; init; }

    public decimal AmountMulti { get; init; }

    /// <summary>Adds to the amount as it stands.</summary>
    public decimal AmountBase { get; init; }

    /// <summary>Adds to the number of turns a stat, times the next column.</summary>
    public StatType LengthParam { get; init; }

    public decimal LengthMulti { get; init; }

    /// <summary>Adds to the number of turns as it stands.</summary>
    public decimal LengthBase { get; init; }

    /// <summary>At which moment of its holder's turn a lasting effect acts.</summary>
    public EffectReleaseTime ReleaseTime { get; init; }

    /// <summary>Whether the target can dodge. Without a formula the chance to hit is used as it stands.</summary>
    public HitChanceMath HitChanceMath { get; init; }
}
