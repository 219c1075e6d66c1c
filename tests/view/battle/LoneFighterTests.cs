using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.View.Battle;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class LoneFighterTests : BattleScreen
{
    private BattleHeroCardView Card => Shown<BattleHeroCardView>().First(card => card.ViewModel.Alive.Value);

    /// <summary>As the server will tell after a reconnect.</summary>
    private bool FightsAloneOnServer
    {
        get
        {
            Game.Settle();
            return ((Hero)Field.OnServer.HeroesSquad.Single(hero => hero.CreatureModel.Id == Card.ViewModel.CreatureModel.Id).CreatureModel)
                .IsAutoControl;
        }
    }

    [Fact]
    public void A_press_on_a_name_lets_the_hero_fight_alone_and_the_next_one_stops_him_whoever_has_set_it()
    {
        Enter();

        Press(Card.NameRect);
        Stage.Picture("battle-alone");
        Assert.True(FightsAloneOnServer);
        Press(Card.NameRect);
        Assert.False(FightsAloneOnServer);

        Card.SetAutoControl();
        Stage.RunFor(0.1);
        Press(Card.NameRect);
        Assert.False(FightsAloneOnServer);
    }

    [Fact]
    public void A_hero_who_is_confused_during_a_reconnect_keeps_the_players_choice()
    {
        Enter();
        ulong id = Card.ViewModel.CreatureModel.Id;
        Field.Rig(battle => Field.Afflict(battle.HeroesSquad.Single(hero => hero.CreatureModel.Id == id), EffectTypeEnum.Confusion));
        Stage.RunFor(1);
        Stage.Picture("battle-confused");

        Press(Card.NameRect);

        Assert.True(Card.ViewModel.IsAutoControll.Value);
        Assert.False(FightsAloneOnServer);
    }

    /// <summary>The switch is only offered from a certain point of the story on.</summary>
    private void Enter()
    {
        Field.Attack("squad_chief_bucketjaw");
        Game.ReachLaterChapters();
        Assert.True(NextTurn());
    }
}
