/*
 * Keeps pairs of targets in a list and finds them by value, so duplicates are stored but change no
 * result.
 */
namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A list of allowed target combinations for skills with two effects.</summary>
public sealed class SkillCombinations
{
    public List<SkillComb> SkillCombinationsList { get; set; } = [];

    public void Add(SkillComb skillCombination) => SkillCombinationsList.Add(skillCombination);

    public void Add(SkillEffectComb mainSkillEffectComb, SkillEffectComb secondSkillEffectComb) =>
        Add(new SkillComb(mainSkillEffectComb, secondSkillEffectComb));

    /// <summary>
    /// Compares side and amount of both effects in order, so swapped targets are a different pair.
    /// </summary>
    public bool IsContainsCombination(SkillComb otherSkillCombination) => SkillCombinationsList.Contains(otherSkillCombination);
}
