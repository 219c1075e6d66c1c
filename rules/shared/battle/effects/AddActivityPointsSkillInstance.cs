namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Hastens its target by giving it action points.</summary>
public sealed class AddActivityPointsSkillInstance(int value, EffectStamp stamp) : SkillEffectInstance(stamp, maxNumberIterations: 1)
{
    public override decimal SkillEffectValue => value;

    protected override void ApplyEffect(IFighter target) => target.AddPoints(value);
}
