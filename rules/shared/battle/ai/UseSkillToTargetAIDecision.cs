namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The choice of a skill and a target; a skill on a whole side names any one of them.</summary>
public sealed class UseSkillToTargetAIDecision(Skill skill, IFighter target) : IAIDecision
{
    public Skill Skill { get; } = skill;

    public IFighter Target { get; } = target;

    public override string ToString() => $"UseSkillToTargetAIDecision. SkillKey: {Skill.Key}, TargetId: {Target.CreatureModel.Id}";
}
