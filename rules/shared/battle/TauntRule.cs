namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Whom an attack on a single enemy may be aimed at: one rule for the player, the AI and the server's check.</summary>
public static class TauntRule
{
    /// <summary>The enemies whom a skill may strike: a taunt does not turn aside what strikes them all.</summary>
    public static IReadOnlyList<T> GetAttackable<T>(Skill skill, IReadOnlyList<T> enemies)
        where T : class, IFighter =>
        skill is { TargetAmount: TargetAmountEnum.One, TargetsAlly: false } ? GetAttackable(enemies) : enemies;

    /// <summary>Only the taunting and the marked while one of them is in his right mind; otherwise everybody.</summary>
    public static IReadOnlyList<T> GetAttackable<T>(IReadOnlyList<T> enemies)
        where T : class, IFighter
    {
        bool provoked = enemies.Any(enemy => DrawsAttacks(enemy) && !enemy.ContainsLastingEffects(EffectTypeEnum.Confusion));
        return provoked ? [.. enemies.Where(DrawsAttacks)] : enemies;
    }

    public static bool DrawsAttacks(IFighter creature) =>
        creature.ContainsLastingEffects(EffectTypeEnum.Taunt) || creature.ContainsLastingEffects(EffectTypeEnum.Mark);
}
