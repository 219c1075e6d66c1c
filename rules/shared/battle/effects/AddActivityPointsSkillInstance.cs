namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>An effect that adds action points to the target, so that it acts earlier.</summary>
public sealed class AddActivityPointsSkillInstance(int value, EffectStamp stamp) : SkillEffectInstance(stamp, maxNumberIterations: 1)
{
    public override decimal SkillEffectValue => value;

    protected override void ApplyEffect(IFighter target) => target.AddPoints(value);
}
