using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Tavern;

public interface ISkillInfoModel
{
    IReadOnlyModelItem<IPair<Skill, ICreatureStatsSum>?> CreatureSkill { get; }
    IReadOnlyModelItem<IPair<Skill, IRecruit>?> RecruitSkill { get; }
}

public interface ISkillInfoModelInternal
{
    void SetSelectedSkill(Skill skill, ICreatureStatsSum creature);
    void SetSelectedSkill(Skill skill, IRecruit recruit);
}

/// <summary>Stores the skill that a window describes, and the creature or recruit whose stats the description uses.</summary>
public sealed class SkillInfoModel : ISkillInfoModel, ISkillInfoModelInternal
{
    private readonly ModelItemWithoutCheck<IPair<Skill, ICreatureStatsSum>?> creatureSkill = new(null);
    private readonly ModelItemWithoutCheck<IPair<Skill, IRecruit>?> recruitSkill = new(null);

    public IReadOnlyModelItem<IPair<Skill, ICreatureStatsSum>?> CreatureSkill => creatureSkill;
    public IReadOnlyModelItem<IPair<Skill, IRecruit>?> RecruitSkill => recruitSkill;

    public void SetSelectedSkill(Skill skill, ICreatureStatsSum creature) =>
        creatureSkill.Set(new Pair<Skill, ICreatureStatsSum>(skill, creature));

    public void SetSelectedSkill(Skill skill, IRecruit recruit) => recruitSkill.Set(new Pair<Skill, IRecruit>(skill, recruit));
}
