using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.View.Battle;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class StrangerTests() : BattleScreen(world: TestWorld.QuietWith(
    ("MonsterBaseParam.csv", table => table.Replace("beast_runt,", "beast_newcomer,")),
    ("MonsterFinallParam.csv", table => table.Replace("beast_runt,faction", "beast_newcomer,faction"))))
{
    [Fact]
    public void An_enemy_whom_only_a_hosts_newer_tables_know_can_be_seen_and_hit()
    {
        Field.Attack("squad_litter");
        Assert.True(NextTurn());
        Stage.Picture("battle-stranger");
        FightMonsterView[] enemies = Shown<FightMonsterView>();
        Assert.Equal(Field.Monsters.Count, enemies.Length);

        Choose(SkillTargetEnum.Enemy);
        Press(enemies[0].AimImage);

        Assert.IsNotType<UserSelectSkillState>(Game.Window);
    }
}
