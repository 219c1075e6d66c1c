using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>
/// An effect that removes action points from the target, so that it acts later. Until the target uses a skill, each further effect removes
/// fewer points, so that it can always act again.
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

        // Notifies the client, which then displays the lost action points. The health does not change.
        target.ChangeHealth(0, EffectType, DamageType, HeroImmortal, lost);
    }
}
