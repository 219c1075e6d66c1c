using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.View.Battle;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class BattleScreenTests : IDisposable
{
    private readonly TestClient game = TestClient.Watch(seed => seed.Veteran().Squad(10));
    private readonly Battlefield field;

    public BattleScreenTests() => field = new Battlefield(game);

    private Stage Stage => game.Stage;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_fight_is_won_by_taps_alone_and_leads_back_to_the_map()
    {
        field.Attack("squad_litter");

        while (NextTurn())
        {
            Stage.Click(Shown<SkillView>().First(button => button.CurrentSkill.SkillTarget == SkillTargetEnum.Enemy));
            Stage.RunFor(0.3);
            Stage.Picture("battle-aim");
            if (Shown<FightMonsterView>().FirstOrDefault(enemy => enemy.ViewModel.MarkAsTarget.Value) is { } target)
                Stage.Click(target.AimImage);
        }

        Stage.RunFor(1);
        Stage.Picture("battle-victory");
        game.Settle();
        game.OnServer.Loot.Clear();
        Stage.Tap("battle_result_victory_button");
        game.RunUntil<MapState>();
    }

    [Fact]
    public void A_player_who_was_saved_in_a_lost_fight_skips_his_turns_and_goes_home()
    {
        field.Attack("squad_chief_bucketjaw");
        game.LogIn();

        while (NextTurn()) Stage.Click(Shown<SkipStepButton>().Single());

        Stage.RunFor(1);
        Stage.Picture("battle-defeat");
        Stage.Tap("battle_result_defeat_button");
        game.RunUntil<DowntownState>();
    }

    private IEnumerable<T> Shown<T>() where T : Component => Stage.Views<T>().Where(view => view.IsShown());

    /// <summary>Runs until the battle waits for the player; false once it is decided.</summary>
    private bool NextTurn()
    {
        game.RunUntil(() => game.Window is UserSelectSkillState || field.IsDecided);
        Stage.RunFor(0.1);
        return !field.IsDecided;
    }
}
