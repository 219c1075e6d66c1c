namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The decision to use a skill. If the skill hits a whole side, the target is any creature on this side.</summary>
public sealed class UseSkillToTargetAIDecision(Skill skill, IFighter target) : IAIDecision
{
    public Skill Skill { get; } = skill;

    public IFighter Target { get; } = target;

    public override string ToString() => $"UseSkillToTargetAIDecision. SkillKey: {Skill.Key}, TargetId: {Target.CreatureModel.Id}";
}
