using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.View.Battle;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class AutoBattleTests : BattleScreen
{
    private BattleHeroCardView Card => Shown<BattleHeroCardView>().First(card => card.ViewModel.Alive.Value);

    /// <summary>Whether the hero fights automatically according to the server.</summary>
    private bool FightsAutomaticallyOnServer
    {
        get
        {
            Game.Settle();
            return ((Hero)Field.OnServer.HeroesSquad.Single(hero => hero.CreatureModel.Id == Card.ViewModel.CreatureModel.Id).CreatureModel)
                .IsAutoControl;
        }
    }

    [Fact]
    public void A_click_on_the_name_of_a_hero_switches_auto_battle_on_and_off_for_this_hero()
    {
        Enter();

        Press(Card.NameRect);
        Stage.Picture("battle-alone");
        Assert.True(FightsAutomaticallyOnServer);
        Press(Card.NameRect);
        Assert.False(FightsAutomaticallyOnServer);

        Card.SetAutoControl();
        Stage.RunFor(0.1);
        Press(Card.NameRect);
        Assert.False(FightsAutomaticallyOnServer);
    }

    [Fact]
    public void Auto_battle_is_not_switched_on_permanently_if_the_player_reconnects_while_a_hero_is_confused()
    {
        Enter();
        ulong id = Card.ViewModel.CreatureModel.Id;
        Field.ChangeOnServer(battle =>
            Field.AddEffect(battle.HeroesSquad.Single(hero => hero.CreatureModel.Id == id), EffectTypeEnum.Confusion));
        Stage.RunFor(1);
        Stage.Picture("battle-confused");

        Press(Card.NameRect);

        Assert.True(Card.ViewModel.IsAutoControll.Value);
        Assert.False(FightsAutomaticallyOnServer);
    }

    /// <summary>Starts a battle at a later point of the story, where the switch for automatic fighting is unlocked.</summary>
    private void Enter()
    {
        Field.Attack("squad_chief_bucketjaw");
        Game.ReachLaterChapters();
        Assert.True(NextTurn());
    }
}
