using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>
/// Slows the target by removing action points. Each time, the target becomes more resistant, so that it can always act again.
/// </summary>
public sealed class SpendActivityPointsSkillInstance(decimal value, EffectStamp stamp) : SkillEffectInstance(stamp, maxNumberIterations: 1)
{
    public override decimal SkillEffectValue => value;

    protected override void ApplyEffect(IFighter target)
    {
        ICreatureConstants constants = target.CreatureModel.CreatureConstants;
        decimal lost = value * (1 - target.SlowResistance);
        target.SlowResistance = Mathf.Clamp(target.SlowResistance + constants.SlowResistance, 0, constants.MaxSlowResistance);
        target.HandleExtraChangePoints(-lost);

        // The health does not change. This call only notifies the client, which displays the lost action points.
        target.ChangeHealth(0, EffectType, DamageType, HeroImmortal, lost);
    }
}
