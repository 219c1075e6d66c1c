using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Hospital;

namespace Cinderlot.Client.View.Tests.Expedition;

public sealed class SquadSelectionTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void A_click_on_a_free_hero_fills_the_selected_slot_and_busy_heroes_are_at_the_end_of_the_list(string language)
    {
        using TestClient game = ExpeditionVisit.Enter(language);
        var garage = game.Get<IGarageModel>();
        garage.ClearHeroes();

        garage.OpenChoosePanel(2);
        game.Stage.Picture($"crew-{language}");
        ExpeditionHeroItemView[] rows = Rows(game);
        ExpeditionHeroItemView[] free = [.. rows.TakeWhile(row => row.FreeHero)];
        Assert.Equal(free.OrderByDescending(row => row.CurrentHero.Power.Value), free);
        Assert.Equal(4, rows.Length - free.Length);
        game.Stage.Click(free[1]);
        game.Stage.RunFor(0.2);
        Assert.Equal(free[1].CurrentHero, garage.HeroesForReserve[2].Value);
        Assert.IsType<ExpeditionEntryState>(game.Window);

        garage.OpenChoosePanel(0);
        game.Stage.Picture($"crew-seated-{language}");
        Assert.Contains(game.Get<ILocalization>().GetText("expedition_merc_list_incar"), Rows(game)[1].Words());
        game.Stage.Click(Rows(game)[1]);
        Assert.Null(garage.HeroesForReserve[0].Value);
        Assert.Contains(game.Get<ILocalization>().GetText("expedition_merc_list_text_incar"), game.Stage.Texts());
    }

    [Fact]
    public void A_click_on_a_busy_hero_offers_to_open_the_garage_the_missions_or_the_hospital()
    {
        using TestClient game = ExpeditionVisit.Enter();
        Dictionary<HeroActivity, Type> questions = new()
        {
            [HeroActivity.WaitForUnload] = typeof(SelectHeroesInGarageDialogueState),
            [HeroActivity.Pushing] = typeof(SelectHeroesInGarageDialogueState),
            [HeroActivity.OnMission] = typeof(SelectHeroesToMissionsState),
            [HeroActivity.Hospital] = typeof(SelectHeroesGarageToHospitalState),
        };

        game.Get<IGarageModel>().OpenChoosePanel(0);
        foreach ((HeroActivity activity, Type question) in questions)
        {
            IHero hero = game.Get<IHeroesContainer>().HeroesWithActivity.Single(entry => entry.HeroActivity == activity).Hero;
            game.Stage.RunFor(0.2);
            game.Stage.Click(Rows(game).Single(row => row.CurrentHero == hero));
            Assert.IsType(question, game.Window);
            game.Get<IMessage>().Decline();
        }
    }

    [Fact]
    public void The_arena_accepts_all_heroes_except_those_in_hospital_and_shows_what_they_are_doing()
    {
        using TestClient game = ExpeditionVisit.Enter(more: seed => seed.Named());
        game.Get<IGlobalBackViewModel>().Back();
        game.RunUntil<DowntownEntryState>();
        game.Get<IMainStateMachine>().Event(DowntownState.OpenArena);
        game.Get<IArenaModel>().OpenChoosePanel(0);
        game.Stage.Picture("crew-arena");

        Assert.Equal([false], Rows(game).Select(row => row.FreeHero).SkipWhile(isFree => isFree));
        foreach (string status in (string[])["expedition_merclist_onmission", "expedition_merc_list_push", "expedition_merc_list_ingarage"])
            Assert.Single(Rows(game), row => row.Words().Contains(game.Get<ILocalization>().GetText(status)));
    }

    [Fact]
    public void The_hero_list_of_the_arena_marks_heroes_of_the_expedition_squad()
    {
        using TestClient game = ExpeditionVisit.Enter(more: seed => seed.Named());
        var garage = game.Get<IGarageModel>();
        garage.ClearHeroes();
        IHero driver = game.Get<IHeroesContainer>().HeroesWithActivity.First(entry => entry.HeroActivity == HeroActivity.Free).Hero;
        garage.SetHero(0, driver);

        game.LogIn();
        game.Get<IMainStateMachine>().Event(DowntownState.OpenArena);
        game.Get<IArenaModel>().OpenChoosePanel(0);
        game.Stage.RunFor(0.2);

        string mark = game.Get<ILocalization>().GetText("expedition_merclist_mainteam");
        Assert.Equal([driver.Id], Rows(game).Where(row => row.Words().Contains(mark)).Select(row => row.CurrentHero.Id));
    }

    [Fact]
    public void A_hero_who_recovers_while_the_list_is_open_can_be_selected()
    {
        using TestClient game = ExpeditionVisit.Enter();
        var hospital = game.Get<IHospitalModel>();
        IHero patient = hospital.Heroes.Single().Hero;
        game.Get<IGarageModel>().ClearHeroes();
        game.Get<IGarageModel>().OpenChoosePanel(0);
        game.Stage.RunFor(0.3);
        Assert.False(RowOfPatient().FreeHero);

        game.Advance(hospital.Heroes.Single().Timer.TimeLeft + TimeSpan.FromSeconds(2));
        game.Stage.RunFor(0.1);

        Assert.True(RowOfPatient().FreeHero);

        ExpeditionHeroItemView RowOfPatient() => Rows(game).Single(row => row.CurrentHero.Id == patient.Id);
    }

    private static ExpeditionHeroItemView[] Rows(TestClient game) =>
        [.. game.Stage.Views<ExpeditionHeroItemView>().Where(row => row.IsShown()).OrderBy(row => row.Transform.SiblingIndex)];
}
