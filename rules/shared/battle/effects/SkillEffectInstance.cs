/*
 * Takes the shared properties from the stamp and counts applications: ApplyTo runs the subclass's
 * ApplyEffect and then raises IterationCount.
 */
namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The common part of all effects on a creature, which counts how often the effect has been applied.</summary>
public abstract class SkillEffectInstance(EffectStamp stamp, int maxNumberIterations) : ISkillEffectInstance
{
    public string EffectKey => stamp.EffectKey;

    public EffectTypeEnum EffectType => stamp.EffectType;

    public bool IsCrit => stamp.IsCrit;

    public StatType DamageType => stamp.DamageType;

    public string EffectVFXTriggerKey => stamp.EffectVFXTriggerKey;

    public EffectReleaseTime ReleaseTime => stamp.ReleaseTime;

    public bool HeroImmortal => stamp.HeroImmortal;

    public int MaxNumberIterations { get; } = maxNumberIterations;

    public int IterationCount { get; set; }

    /// <summary>
    /// A maximum of 3 ends the effect after the third ApplyTo, and 0 means ended from the start.
    /// ApplyTo does not check this, so the owner must remove ended effects.
    /// </summary>
    public bool Release => IterationCount >= MaxNumberIterations;

    public virtual decimal SkillEffectValue => 0;

    public void ApplyTo(IFighter target)
    {
        ApplyEffect(target);
        IterationCount++;
    }

    protected abstract void ApplyEffect(IFighter target);
}
