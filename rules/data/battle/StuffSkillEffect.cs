namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One effect of a skill, with its targets and its duration.</summary>
public sealed class StuffSkillEffect : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public string PersonalEffectVFX { get; init; } = "";
    public SkillTargetEnum TargetType { get; init; }
    public TargetAmountEnum TargetAmount { get; init; }

    [DataName("TypeEffect")]
    public EffectTypeEnum EffectType { get; init; }

    /// <summary>
    /// The type of the damage, which determines the resistance that reduces it. For a buff or debuff, the stat that it changes.
    /// </summary>
    [DataName("TypeDamage")]
    public StatType DamageType { get; init; }

    /// <summary>
    /// The hit chance in percent, before the sender's accuracy and the target's evasion are applied. It may be negative, because a high
    /// accuracy can compensate for this.
    /// </summary>
    [DataName("ChanceHit"), Within(1, MayBeNegative = true)]
    public decimal HitChance { get; init; }

    /// <summary>
    /// The chance of a critical hit in percent, before the sender's own critical chance is added. A critical hit has twice the effect.
    /// </summary>
    [DataName("ChanceCrit")]
    public decimal CritChance { get; init; }

    /// <summary>The sender's weapon power, multiplied by this factor, is added to the effect's amount, such as its damage.</summary>
    public decimal WeaponPowerMulti { get; init; }

    /// <summary>
    /// The stat of the sender that increases the effect's amount, such as its damage. Its value is multiplied by <see cref="AmountMulti"/>.
    /// </summary>
    public StatType AmountParam { get; init; }

    public decimal AmountMulti { get; init; }

    /// <summary>The constant part of the effect's amount. It is added to the parts that depend on the sender's stats.</summary>
    public decimal AmountBase { get; init; }

    /// <summary>
    /// Not used for calculations. The duration depends on <see cref="AmountParam"/>, whose value is multiplied by <see
    /// cref="LengthMulti"/>.
    /// </summary>
    public StatType LengthParam { get; init; }

    public decimal LengthMulti { get; init; }

    /// <summary>
    /// The number of turns that the effect lasts, without the turns that depend on the sender's stats. For a ward, the number of effects
    /// that it absorbs. For a serial strike, the number of strikes.
    /// </summary>
    public decimal LengthBase { get; init; }

    /// <summary>
    /// The moment in the turn of the affected creature at which a lasting effect damages or heals it, and at which the turn counts for the
    /// duration of the effect.
    /// </summary>
    public EffectReleaseTime ReleaseTime { get; init; }

    /// <summary>
    /// Whether the target can dodge. With <see cref="HitChanceMath.None"/>, accuracy and evasion do not change the hit chance.
    /// </summary>
    public HitChanceMath HitChanceMath { get; init; }
}
