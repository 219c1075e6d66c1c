using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.View.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Cinderlot.Client.View.Tests.Battle;

/// <summary>Tests battles with an interrupted connection and with random input.</summary>
public sealed class InterruptedBattleTests() : BattleScreen(level: 25)
{
    [Theory]
    [InlineData(typeof(UserSelectSkillState))]
    [InlineData(typeof(UseSkillState))]
    [InlineData(typeof(ApplySkillToTargets))]
    [InlineData(typeof(UpdateQueueViewState))]
    [InlineData(typeof(CharInfoInBattleState))]
    public void After_a_reconnect_a_battle_continues_with_the_same_creatures_and_health(Type window)
    {
        Field.Attack("squad_chief_bucketjaw");
        Assert.True(NextTurn());
        if (window == typeof(CharInfoInBattleState))
        {
            Press(Shown<FightMonsterView>()[0]);
        }
        else if (window != typeof(UserSelectSkillState))
        {
            Choose(SkillTargetEnum.Enemy);
            Stage.Click(Shown<FightMonsterView>().First(enemy => enemy.ViewModel.MarkAsTarget.Value).AimImage);
            Game.RunUntil(() => window.IsInstanceOfType(Game.Window));
        }

        Game.CutAndReconnect();
        Game.RunUntil(() => Game.Window is UserSelectSkillState);
        Game.Settle();

        Assert.Equal(Field.Heroes.Count, Shown<BattleHeroCardView>().Length);
        Assert.Equal(Field.Monsters.Count, Shown<FightMonsterView>().Length);
        Assert.Equal(
            [.. Field.OnServer.HeroesSquad.Select(each => each.Health), .. Field.OnServer.EnemiesSquad.Select(each => each.Health)],
            Field.Heroes.Concat<IFightCreatureViewModel>(Field.Monsters).Select(each => each.CurrentHealth.Value));
    }

    [Fact]
    public void A_battle_shows_its_result_even_if_the_connection_is_lost_at_its_end()
    {
        Field.Attack("squad_litter").Auto();

        // If the connection loses the last turns, the heroes repeat them. For this, the server must know that they fight automatically.
        Game.Settle();
        Field.PlayUntil(() => Game.Window is BattleFinalizationState || Field.IsDecided);

        Game.CutAndReconnect();
        Game.RunUntil(() => Field.IsDecided || Game.Place is not BattleState);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_server_accepts_all_actions_caused_by_random_input_in_a_battle(int seed)
    {
        var random = new System.Random(seed);
        int connections = Game.Connection.ConnectionAttempts;
        for (int tap = 0; tap < 250; tap++)
        {
            if (Game.Place is not BattleState)
            {
                Game.Settle();
                Field.Attack("squad_chief_bucketjaw");
            }

            Game.ActRandomly(random);
        }

        Assert.Equal(connections, Game.Connection.ConnectionAttempts);
        Game.RunUntil(() => Game.Window is UserSelectSkillState or CharInfoInBattleState || Field.IsDecided);
    }
}
