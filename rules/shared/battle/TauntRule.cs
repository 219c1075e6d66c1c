namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>
/// Determines the possible targets of an attack on a single enemy. The player, the AI and the server's validation use the same rule.
/// </summary>
public static class TauntRule
{
    /// <summary>Returns the enemies that the skill can attack. Taunting has no effect on skills that hit all enemies.</summary>
    public static IReadOnlyList<T> GetAttackable<T>(Skill skill, IReadOnlyList<T> enemies)
        where T : class, IFighter =>
        skill is { TargetAmount: TargetAmountEnum.One, TargetsAlly: false } ? GetAttackable(enemies) : enemies;

    /// <summary>
    /// If at least one taunting or marked enemy is not confused, returns all taunting and marked enemies. Otherwise returns all enemies.
    /// </summary>
    public static IReadOnlyList<T> GetAttackable<T>(IReadOnlyList<T> enemies)
        where T : class, IFighter
    {
        bool provoked = enemies.Any(enemy => DrawsAttacks(enemy) && !enemy.ContainsLastingEffects(EffectTypeEnum.Confusion));
        return provoked ? [.. enemies.Where(DrawsAttacks)] : enemies;
    }

    public static bool DrawsAttacks(IFighter creature) =>
        creature.ContainsLastingEffects(EffectTypeEnum.Taunt) || creature.ContainsLastingEffects(EffectTypeEnum.Mark);
}
