namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Speeds up the target by adding action points.</summary>
public sealed class AddActivityPointsSkillInstance(int value, EffectStamp stamp) : SkillEffectInstance(stamp, maxNumberIterations: 1)
{
    public override decimal SkillEffectValue => value;

    protected override void ApplyEffect(IFighter target) => target.AddPoints(value);
}
