using Brassfold.Cinderlot.Lib.Model.BattleModel;
using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.BattleReport;

/// <summary>A player who leaves his heroes to their tactics, but aims their attacks himself: at whoever will fall first.</summary>
internal static class Hand
{
    public static void PlayTurn(Replica battle, IRandom random)
    {
        FightCreatureModel active = battle.CurrentActiveCreature!;
        if (!active.IsAlive) return;

        IReadOnlyList<FightCreatureModel> enemies = battle.GetEnemies(active);
        bool isHero = battle.HeroesSquad.Contains(active);
        if (active.GetAIDecision(battle.GetAllies(active), enemies, random) is not UseSkillToTargetAIDecision decision)
            battle.SkipTurn();
        else if (isHero && decision.Skill is { NeedsTarget: true, TargetsAlly: false })
            battle.UseSkill(decision.Skill, TauntRule.GetAttackable(enemies).MinBy(enemy => enemy.Health)!);
        else
            battle.UseSkill(decision.Skill, (FightCreatureModel)decision.Target);
    }
}
