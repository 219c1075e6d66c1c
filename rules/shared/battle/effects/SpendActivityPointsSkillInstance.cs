using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Slows its target by taking action points; every slow builds resistance, so nobody is kept from acting for ever.</summary>
public sealed class SpendActivityPointsSkillInstance(decimal value, EffectStamp stamp) : SkillEffectInstance(stamp, maxNumberIterations: 1)
{
    public override decimal SkillEffectValue => value;

    protected override void ApplyEffect(IFighter target)
    {
        ICreatureConstants constants = target.CreatureModel.CreatureConstants;
        decimal lost = value * (1 - target.SlowResistance);
        target.SlowResistance = Mathf.Clamp(target.SlowResistance + constants.SlowResistance, 0, constants.MaxSlowResistance);
        target.HandleExtraChangePoints(-lost);

        // No health changes: this is how the client learns to show the lost points.
        target.ChangeHealth(0, EffectType, DamageType, HeroImmortal, lost);
    }
}
