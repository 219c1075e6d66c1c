using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.View.Battle;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class UnknownEnemyTests() : BattleScreen(world: TestWorld.EditedWithoutStory(
    ("MonsterBaseParam.csv", table => table.Replace("beast_runt,", "beast_newcomer,")),
    ("MonsterFinallParam.csv", table => table.Replace("beast_runt,faction", "beast_newcomer,faction"))))
{
    [Fact]
    public void An_enemy_that_exists_only_in_the_tables_of_a_newer_host_is_visible_and_can_be_attacked()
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
