/*
 * Decides whether the two effects of a skill may have their targets together. Both checks end in a
 * search of one shared list, in which a pair counts only in its listed order, main effect first.
 * One enemy and then the creature itself is allowed, for example, but the reverse is not.
 */
namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The allowed combinations of targets for a skill with two effects.</summary>
public static class PossibleSkillCombinations
{
    /// <summary>
    /// These five values must stay above PossibleCombinations: static initializers run from top to
    /// bottom, so the list would otherwise copy default values.
    /// </summary>
    private static readonly SkillEffectComb OneEnemy = new(SkillTargetEnum.Enemy, TargetAmountEnum.One);
    private static readonly SkillEffectComb AllEnemies = new(SkillTargetEnum.Enemy, TargetAmountEnum.All);
    private static readonly SkillEffectComb OneAlly = new(SkillTargetEnum.Ally, TargetAmountEnum.One);
    private static readonly SkillEffectComb AllAllies = new(SkillTargetEnum.Ally, TargetAmountEnum.All);
    /// <summary>
    /// A self effect matches only with the amount One; with All, it is in no listed pair.
    /// </summary>
    private static readonly SkillEffectComb Self = new(SkillTargetEnum.Self, TargetAmountEnum.One);

    public static SkillCombinations PossibleCombinations { get; } = new()
    {
        SkillCombinationsList =
        [
            new(OneEnemy, Self),
            new(OneAlly, Self),
            new(AllAllies, AllAllies),
            new(AllEnemies, AllEnemies),
            new(AllAllies, AllEnemies),
            new(AllEnemies, AllAllies),
            new(Self, AllAllies),
            new(Self, AllEnemies),
            new(AllAllies, Self),
            new(AllEnemies, Self),
            new(OneEnemy, AllEnemies),
            new(OneAlly, AllAllies),
            new(OneEnemy, AllAllies),
            new(Self, Self),
            new(OneEnemy, OneEnemy),
            new(OneAlly, OneAlly),
        ],
    };

    public static bool IsContainsCombination(SkillComb otherSkillCombination) =>
        PossibleCombinations.IsContainsCombination(otherSkillCombination);

    public static bool IsContainsCombination(SkillEffectComb mainTarget, SkillEffectComb secondTarget) =>
        IsContainsCombination(new SkillComb(mainTarget, secondTarget));
}
