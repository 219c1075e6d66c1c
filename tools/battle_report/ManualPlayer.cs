using Brassfold.Cinderlot.Lib.Model.BattleModel;
using Brassfold.Cinderlot.Model.Shared;
using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.BattleReport;

/// <summary>
/// A player whose heroes use their tactics, but who chooses the targets of attacks himself: the attackable enemy with the least health. A
/// hint for the battle has priority.
/// </summary>
/// <param name="hint">
/// A recommendation for this battle. It contains "first" or "last" or the key of a skill, followed by the monster to which it refers.
/// </param>
internal sealed class ManualPlayer(string hint = "")
{
    private readonly string strategy = hint.Split(' ')[0];
    private readonly string monsterKind = hint.Split(' ')[^1];

    public void PlayTurn(Replica battle, IRandom random)
    {
        FightCreatureModel active = battle.CurrentActiveCreature!;
        if (!active.IsAlive) return;

        IReadOnlyList<FightCreatureModel> enemies = battle.GetEnemies(active);
        bool isHero = battle.HeroesSquad.Contains(active);
        if (active.GetAIDecision(battle.GetAllies(active), enemies, random) is not UseSkillToTargetAIDecision decision)
            battle.SkipTurn();
        else if (isHero && enemies.FirstOrDefault(IsPreferredTarget) is { } preferred && FindSkill(active) is { } skill)
            battle.UseSkill(skill, preferred);
        else if (isHero && decision.Skill is { NeedsTarget: true, TargetsAlly: false })
            battle.UseSkill(decision.Skill, TauntRule.GetAttackable(enemies).OrderBy(PriorityOf).ThenBy(enemy => enemy.Health).First());
        else
            battle.UseSkill(decision.Skill, (FightCreatureModel)decision.Target);
    }

    private bool IsPreferredTarget(FightCreatureModel enemy) =>
        enemy.IsAlive && enemy.CreatureModel.Key.EndsWith($"_{monsterKind}", StringComparison.Ordinal);

    private Skill? FindSkill(FightCreatureModel hero) => hero.CreatureModel.Skills.FirstOrDefault(skill => skill.Key == strategy);

    /// <summary>Returns -1 for an enemy that must be attacked first, 1 for one that must be attacked last, and 0 for all others.</summary>
    private int PriorityOf(FightCreatureModel enemy) => !IsPreferredTarget(enemy) ? 0 : strategy == "last" ? 1 : -1;
}
