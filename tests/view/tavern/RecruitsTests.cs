using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.View.Tavern;
using Brassfold.Common.View.Fsm;

namespace Cinderlot.Client.View.Tests.Tavern;

public sealed class RecruitsTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void After_using_a_contract_the_player_can_hire_one_of_the_new_recruits_for_free(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes()
            .Give("contract_uncommon", 9).Give("contract_rare", 4).Give("contract_epic", 2).Give("contract_best_friend"));
        game.SetLanguage(language);
        game.ShowRecruits();
        game.Stage.Picture($"recruits-{language}");

        game.Stage.Tap("hire");
        game.Stage.Picture($"hire-{language}");
        game.Stage.Tap("close");
        game.Stage.Tap("refresh");
        game.Stage.Tap("general_refresh_contract");
        game.Stage.Picture($"recruits-letter-{language}");
        game.Stage.Click(game.Shown<CellContentView>()[0]);
        game.Stage.RunFor(0.2);
        game.Stage.Tap("tavern_contractuseconfirmation_accept");
        game.Settle();
        game.Stage.RunFor(1);

        RecruitView[] cards = game.Shown<RecruitView>();
        int money = game.OnServer.Currencies.Get(CurrencyEnum.Soft);
        int heroes = game.OnServer.Heroes.Count;
        game.Stage.Click(cards[0].ActionButtonRect);
        game.Stage.Picture($"hire-letter-{language}");
        game.Stage.Tap("general_hire");
        game.Settle();
        game.CloseIntroduction();
        game.Stage.RunFor(1);
        game.Stage.Picture($"recruits-seat-{language}");

        Assert.Equal((money, heroes + 1), (game.OnServer.Currencies.Get(CurrencyEnum.Soft), game.OnServer.Heroes.Count));
        Assert.Equal(cards[1..], game.Shown<RecruitView>());
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void A_hired_hero_says_a_sentence_and_stays_on_the_screen_until_the_player_clicks(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        game.SetLanguage(language);
        game.ShowRecruits();
        game.Stage.Tap("hire");
        game.Stage.Tap("general_hire");
        game.RunUntil(() => game.Shown<HiredHeroView>().Length > 0);

        game.Stage.RunFor(5);
        game.Stage.Picture($"hired-{language}");
        var hero = game.Get<ITavernModel>().FreeHeroes[^1];
        ILocalization texts = game.Get<ILocalization>();
        Assert.Superset(
            new HashSet<string>([texts.GetText($"{hero.AppearanceKey}_line"), HeroNames.Show(hero.Name, texts)]),
            new HashSet<string>(game.Shown<HiredHeroView>()[0].Words()));

        game.Stage.Click(game.Shown<HiredHeroView>()[0]);
        game.Stage.RunFor(0.3);
        Assert.Empty(game.Shown<HiredHeroView>());
        Assert.True(game.Stage.Views<TavernRecrutingView>().Single().GetInChildren<CanvasGroup>()!.Interactable);
    }

    [Fact]
    public void A_click_makes_a_hired_hero_fade_out_even_before_the_hero_has_said_anything()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        game.ShowRecruits();
        game.Stage.Tap("hire");
        game.Stage.Tap("general_hire");
        game.RunUntil(() => game.Shown<HiredHeroView>().Length > 0);
        HiredHeroView hero = game.Shown<HiredHeroView>()[0];

        game.Stage.Click(hero);
        float light = 1;
        while (hero.IsPlaying)
        {
            light = hero.GetInChildren<CanvasGroup>()!.Alpha;
            game.Stage.RunFrames(1);
        }

        Assert.InRange(light, 0, 0.2);
    }

    [Theory]
    [InlineData(false, "general_label_confirmation", 2)]
    [InlineData(true, "general_info", 1)]
    public void A_player_without_enough_gems_for_new_recruits_is_sent_to_the_shop_only_if_it_is_unlocked(
        bool shopIsLocked, string title, int buttons)
    {
        using TestClient game = TestClient.Watch(
            seed => seed.Veteran().NamedHeroes().Set(CurrencyEnum.Hard, 0), null, new WatchedAds { IsVideoAvailable = false }.Installer);
        game.Get<IDowntownModelInternal>().SetBuildingLocked(BuildingType.Shop, shopIsLocked);
        game.ShowRecruits();
        game.Stage.Tap("refresh");
        game.Stage.Tap("currencyenum_hard");
        game.Stage.Picture($"gems-short-{title}");

        DialogueView dialogue = game.Shown<DialogueView>().Single();
        Assert.Equal(game.Get<ILocalization>().GetText(title), dialogue.Words()[0]);
        Assert.Equal(buttons, dialogue.GetAllInChildren<Button>().Count());
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void In_a_tavern_without_heroes_the_player_can_hire_all_recruits(string language)
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            foreach (var hero in seed.Veteran().Player.Heroes.ToArray()) seed.Player.Heroes.Remove(hero);
        });
        game.SetLanguage(language);
        game.EnterTavern();
        game.Stage.Picture($"tavern-empty-{language}");
        game.Stage.Tap("hire");

        for (int recruits = 3; recruits > 0; recruits--)
        {
            game.Stage.RunFor(1);
            Assert.Equal(recruits, game.Shown<RecruitView>().Length);
            game.Stage.Tap("hire");
            game.Stage.Tap("general_hire");
            game.Settle();
            game.CloseIntroduction();
        }

        game.Stage.RunFor(1);
        game.Stage.Picture($"recruits-none-{language}");
        game.Stage.Tap("back");
        Assert.Equal(3, game.Shown<BarHeroItemView>().Length);
    }

    [Fact]
    public void New_recruits_arrive_in_the_tavern_when_the_countdown_has_ended()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        game.ShowRecruits();
        RecruitView[] before = game.Shown<RecruitView>();

        game.Advance(game.Get<ITavernModel>().DeliveryTimer.TimeLeft + TimeSpan.FromSeconds(1));
        game.Stage.RunFor(1);

        RecruitView[] after = game.Shown<RecruitView>();
        Assert.Equal(3, after.Length);
        Assert.Empty(after.Intersect(before));
    }

    [Fact]
    public void New_recruits_appear_on_the_screen_one_after_another()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        game.ShowRecruits();
        game.Stage.Tap("refresh");
        HashSet<RecruitView> seen = [.. game.Shown<RecruitView>()];

        game.Stage.Click(game.Stage.Views<RefreshButtonsPanel>().Single().GetInChildren<Button>()!);
        List<double> arrivals = [];
        game.RunUntil(() =>
        {
            arrivals.AddRange(game.Shown<RecruitView>().Where(seen.Add).Select(_ => game.Stage.Clock.Now));
            return arrivals.Count == 3;
        });

        Assert.All(arrivals.Zip(arrivals.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 0.149, 0.2));
        game.Stage.RunFor(0.3);
        Assert.Equal(3, game.Shown<RecruitView>().Length);
    }

    [Fact]
    public void On_a_slow_connection_a_contract_for_recruits_is_used_only_once()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Give("contract_rare"));
        game.ShowRecruits();
        RecruitView[] before = game.Shown<RecruitView>();
        int connections = game.Connection.ConnectionAttempts;
        game.Stage.Tap("refresh");
        TextLabel price = game.Stage.Views<TextLabel>().Single(label => label.Text.Contains(game.Get<ILocalization>().GetText("ticket")));
        Assert.Contains("white", price.Text);
        game.Stage.Tap("general_refresh_contract");
        game.Stage.Click(game.Shown<CellContentView>()[0]);
        game.Stage.RunFor(0.2);

        game.Connection.Responses.Hold();
        game.Stage.Tap("tavern_contractuseconfirmation_accept");
        game.Host.Clock.Advance(TimeSpan.FromSeconds(5));
        game.Stage.Tap("general_refresh_contract");
        Assert.IsType<TavernAvailableMercenariesState>(game.Window);

        game.Connection.Responses.Release();
        game.RunUntil(() => !before[0].Get<CanvasGroup>()!.Interactable);
        game.Stage.Click(before[0].GetInChildren<SkillInfoOnBarHero>()!);
        Assert.IsType<TavernAvailableMercenariesState>(game.Window);
        game.Settle();
        Assert.Equal(connections, game.Connection.ConnectionAttempts);
        Assert.Contains("#B00000", price.Text);
        game.AssertSameAfterLogin();
    }
}
