/*
 * Heals injured heroes in the hospital, once for gems and once by watching a video. Each test
 * injures heroes with the clock of its own host, so that advancing the game shortens exactly these
 * injuries. Whether WatchedAds has a video decides which confirmation opens, and the prices are
 * read from the words on the cards and in the dialog.
 */
using System.Globalization;
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.View.Hospital;
using Cinderlot.Client.View.Tests.Tavern;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Hospital;

public sealed class HospitalTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_price_for_healing_a_hero_falls_over_time(string language)
    {
        var host = new TestHost { WithScreens = true };
        using TestClient game = host.AddClient(new WatchedAds { IsVideoAvailable = false }.Installer).LogIn(seed =>
        {
            seed.Veteran().NamedHeroes().Set(CurrencyEnum.Hard, 1000);
            // The shortest injury lasts 90 minutes. The test advances by 80 and then 9 minutes, so
            // a hero who has not been paid for is still injured at the end.
            foreach (int minutes in (int[])[240, 180, 120, 90]) seed.Injure(TimeSpan.FromMinutes(minutes), host.Clock);
        });
        game.SetLanguage(language);
        game.EnterBuilding(BuildingType.Hospital);
        game.Stage.Picture($"hospital-{language}");

        HospitalHeroItemView[] cards = game.Shown<HospitalHeroItemView>();
        int price = PriceOf(cards[3]);
        game.Advance(TimeSpan.FromMinutes(80));
        game.Stage.RunFor(1.2);
        // The lower bound of 1 makes sure that the price has fallen but the healing has not become
        // free.
        Assert.InRange(PriceOf(cards[3]), 1, price - 1);

        game.Stage.Click(cards[1].HealInfoRectTransform);
        game.Stage.RunFor(0.3);
        game.Stage.Tap("hospital_heal_merc");
        game.Settle();
        game.Stage.RunFor(0.5);
        // Only the healed hero's card disappears. The others must be the same views in the same
        // order.
        Assert.Equal([cards[0], cards[2], cards[3]], game.Shown<HospitalHeroItemView>());

        // While the confirmation is open, its price decreases together with the remaining healing time.
        game.Stage.Tap("hospital_heal_all");
        game.Stage.RunFor(0.5);
        int before = PriceInQuestion();
        game.Stage.Picture("hospital-all");
        game.Advance(TimeSpan.FromMinutes(9));
        game.Stage.RunFor(0.2);
        Assert.InRange(PriceInQuestion(), 1, before - 1);
        game.Stage.Tap("hospital_heal_merc");
        game.Settle();
        game.Stage.RunFor(0.5);
        Assert.Empty(game.Shown<HospitalHeroItemView>());
        game.Stage.Picture($"hospital-empty-{language}");
        game.AssertSameAfterLogin();

        // The price in the dialog is the last of the visible price items, because those on the
        // cards come before it.
        int PriceInQuestion() => int.Parse(game.Shown<PriceItemView>()[^1].RectTransform.Words()[^1], CultureInfo.InvariantCulture);

        // The price is the last word on the card, after the remaining time.
        static int PriceOf(HospitalHeroItemView card) => int.Parse(card.HealInfoRectTransform.Words()[^1], CultureInfo.InvariantCulture);
    }

    [Fact]
    public void The_player_can_watch_a_video_to_heal_a_hero_who_has_almost_recovered()
    {
        var host = new TestHost { WithScreens = true };
        host.Clock.Stop(); // otherwise the hero could recover before the player watches the video
        using TestClient game = host.AddClient(new WatchedAds().Installer)
            .LogIn(seed => seed.Veteran().NamedHeroes().Injure(TimeSpan.FromMinutes(3), host.Clock));
        game.EnterBuilding(BuildingType.Hospital);

        game.Stage.Click(game.Shown<HospitalHeroItemView>()[0].HealInfoRectTransform);
        // A short injury together with an available video leads to this window and not to the one
        // that asks for gems.
        Assert.IsType<HospitalConfirmationAdsState>(game.Window);
        game.Stage.RunFor(0.3);
        game.Stage.Picture("hospital-film");
        // The second button chooses the video. WatchedAds counts it as watched without playing a
        // film, so settling with the server is enough.
        game.Stage.Click(game.Stage.Views<HospitalConfirmWindowView>().Single().GetAllInChildren<Button>()[1]);
        game.Settle();
        game.Stage.RunFor(0.5);

        Assert.Empty(game.Shown<HospitalHeroItemView>());
        game.AssertSameAfterLogin();
    }
}
