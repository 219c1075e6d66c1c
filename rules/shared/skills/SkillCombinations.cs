namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A list of the ways in which the two effects of a skill are aimed.</summary>
public sealed class SkillCombinations
{
    public List<SkillComb> SkillCombinationsList { get; set; } = [];

    public void Add(SkillComb skillCombination) => SkillCombinationsList.Add(skillCombination);

    public void Add(SkillEffectComb mainSkillEffectComb, SkillEffectComb secondSkillEffectComb) =>
        Add(new SkillComb(mainSkillEffectComb, secondSkillEffectComb));

    public bool IsContainsCombination(SkillComb otherSkillCombination) => SkillCombinationsList.Contains(otherSkillCombination);
}
