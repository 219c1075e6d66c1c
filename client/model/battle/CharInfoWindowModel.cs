using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Battle;

public interface ICharInfoWindowModel
{
    /// <summary>
    /// The creature that the window shows. Notifies its listeners each time the window opens, even for the same creature.
    /// </summary>
    IReadOnlyModelItem<IFighterModel?> CurrentCreature { get; }

    IReadOnlyModelItem<bool> SkillInfoIsActive { get; }
    bool SkillInfoIsActiveValue { set; }

    void SetCurrentCreatureSkillInfo(int index);
}

public interface IInternalCharInfoWindowModel
{
    IFighterModel CurrentCreatureValue { set; }
}

/// <summary>Selects the creature and the skill that the info window shows during a battle.</summary>
public sealed class CharInfoWindowModel(ISkillInfoModelInternal skillInfo) : ICharInfoWindowModel, IInternalCharInfoWindowModel
{
    private readonly ModelItemWithoutCheck<IFighterModel?> currentCreature = new(null);
    private readonly ModelItem<bool> skillInfoIsActive = new(false);

    public IReadOnlyModelItem<IFighterModel?> CurrentCreature => currentCreature;
    public IReadOnlyModelItem<bool> SkillInfoIsActive => skillInfoIsActive;

    public IFighterModel CurrentCreatureValue { set => currentCreature.Set(value); }
    public bool SkillInfoIsActiveValue { set => skillInfoIsActive.Set(value); }

    public void SetCurrentCreatureSkillInfo(int index)
    {
        IFighterModel creature = currentCreature.Value ?? throw new InvalidOperationException("No creature is shown");
        IReadOnlyList<Skill> skills = creature.CreatureModel.Skills.Value;
        if (index < 0 || index >= skills.Count)
        {
            Log.Error($"Wrong skill index {index} in creature {creature.CreatureModel.Key}. Skills count {skills.Count}");
            index = 0;
        }

        skillInfo.SetSelectedSkill(skills[index], creature.CreatureStatsSum);
    }
}
