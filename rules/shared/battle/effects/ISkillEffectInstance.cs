namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>A skill effect on one creature. Its amount and duration are determined when the skill is used.</summary>
public interface ISkillEffectInstance
{
    string EffectKey { get; }

    EffectTypeEnum EffectType { get; }

    bool IsCrit { get; }

    /// <summary>The type of damage. For a buff or debuff, the stat that it changes.</summary>
    StatType DamageType { get; }

    /// <summary>Whether the effect has ended and can be removed from the creature.</summary>
    bool Release { get; }

    string EffectVFXTriggerKey { get; }

    int MaxNumberIterations { get; }

    int IterationCount { get; set; }

    decimal SkillEffectValue { get; }

    EffectReleaseTime ReleaseTime { get; }

    /// <summary>Whether the target keeps at least 1 health. This protects heroes in the tutorial battle.</summary>
    bool HeroImmortal { get; }

    void ApplyTo(IFighter target);
}

/// <summary>The effect that is queued for a creature that a skill has missed. It only displays the miss.</summary>
public interface IMissedSkillEffectInstance : ISkillEffectInstance;

/// <summary>The empty effect that is queued for a creature that the second effect of a skill has not reached.</summary>
public interface IDeafultSkillEffectInstance : ISkillEffectInstance;
