namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>One skill effect as it landed on one creature, with its amount and length fixed at the moment of the hit.</summary>
public interface ISkillEffectInstance
{
    string EffectKey { get; }

    EffectTypeEnum EffectType { get; }

    bool IsCrit { get; }

    /// <summary>The kind of damage; for a buff or a debuff, the stat that it changes.</summary>
    StatType DamageType { get; }

    /// <summary>Whether the instance has been applied as often as it lasts.</summary>
    bool Release { get; }

    string EffectVFXTriggerKey { get; }

    int MaxNumberIterations { get; }

    int IterationCount { get; set; }

    decimal SkillEffectValue { get; }

    EffectReleaseTime ReleaseTime { get; }

    /// <summary>Whether the instance leaves its target at least 1 health, as enemies' effects do in the tutorial.</summary>
    bool HeroImmortal { get; }

    void ApplyTo(IFighter target);
}

/// <summary>Marks the instance that a missed creature gets.</summary>
public interface IMissedSkillEffectInstance : ISkillEffectInstance;

/// <summary>Marks the instance that a creature gets when an effect was not even tried on it.</summary>
public interface IDeafultSkillEffectInstance : ISkillEffectInstance;
