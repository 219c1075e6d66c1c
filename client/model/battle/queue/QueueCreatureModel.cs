namespace Brassfold.Cinderlot.Model.Battle;

public interface IQueueCreatureModel
{
    IFighterModel CurrentCreature { get; }
    ulong ID { get; }

    /// <summary>The number of this creature's turns that come earlier in the queue.</summary>
    int LoopIndex { get; }

    decimal MaxSkillCost { get; }
    decimal PointsDifferenceBetweenSteps { get; }
    decimal ActivePoints { get; }
    bool IsActionPointsChanged { get; }
}

/// <summary>One of the next turns of a creature. Its time is predicted as if the creature always used its most expensive skill.</summary>
public sealed class QueueCreatureModel(IFighterModel creature, ulong id, int loopIndex) : IQueueCreatureModel
{
    private readonly Skill maxSkill = creature.CreatureModel.Skills.Value.OrderByDescending(skill => skill.ActionCost).First();

    public IFighterModel CurrentCreature => creature;
    public ulong ID => id;
    public int LoopIndex => loopIndex;
    public decimal MaxSkillCost => creature.GetSkillUseCost(maxSkill);
    public decimal PointsDifferenceBetweenSteps => loopIndex * MaxSkillCost;
    public decimal ActivePoints => creature.ActivePoints - PointsDifferenceBetweenSteps;
    public bool IsActionPointsChanged => creature.IsActionPointsChanged;

    public override string ToString() => creature.CreatureModel.Name;
}
