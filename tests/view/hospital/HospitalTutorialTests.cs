/*
 * Plays the four stages of the hospital tutorial with and without an injured hero and checks that
 * the player always gets out of the hospital again. The stages are followed through the message
 * key of the tutorial overlay, and ClickTarget does what the current stage asks for. Where the
 * tutorial runs to its end, the gift must be taken before the back button is used.
 */
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Hospital;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Hospital;
using Cinderlot.Client.View.Tests.Town;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Hospital;

public sealed class HospitalTutorialTests
{
    [Theory]
    [InlineData(null, false)]
    [InlineData(typeof(ConfirmHealForHardDialogState), false)]
    [InlineData(typeof(HospitalConfirmationAdsState), true)]
    public void The_hospital_tutorial_ends_with_a_gift_whether_the_player_heals_the_hero_or_not(Type? question, bool hasFilm)
    {
        // The expected question doubles as a switch: null stands for a player who does not heal
        // the hero.
        bool heals = question is not null;
        var host = new TestHost { WithScreens = true };
        using TestClient game = host.AddClient(new WatchedAds { IsVideoAvailable = hasFilm }.Installer)
            .LogIn(seed => seed.Veteran().NamedHeroes()
                .RestartTutorials(TutorialEnum.tutorial_hospital)
                .Injure(TimeSpan.FromMinutes(30), host.Clock));
        game.EnterBuilding(BuildingType.Hospital);
        foreach (int stage in Enumerable.Range(1, 4))
        {
            // Each stage needs a moment to appear, so its message is read only after a second.
            game.Stage.RunFor(1);
            Assert.Equal($"tutorial_hospital_s{stage}", game.Get<ITutorialOverlayModel>().MessageKey.Value);
            game.Stage.Picture($"tutorial-hospital-{stage}{(hasFilm ? "-film" : "")}");
            // Only the last stage leaves a choice. Healing means clicking the hero's card, while
            // following the highlighted target ends the tutorial without it.
            if (stage == 4 && heals) game.Stage.Click(game.Stage.Views<HospitalHeroItemView>().Last().HealInfoRectTransform);
            else game.ClickTarget();
        }

        if (heals)
        {
            game.Stage.RunFor(0.3);
            Assert.IsType(question!, game.Window);
            // With a video the second button is chosen, otherwise the hero is healed for gems.
            // Both ways must lead to the same gift.
            if (hasFilm) game.Stage.Click(game.Stage.Views<HospitalConfirmWindowView>().Single().GetAllInChildren<Button>()[1]);
            else game.Stage.Tap("hospital_heal_merc");
        }

        game.Settle();
        game.Stage.RunFor(1);
        game.Stage.Tap("general_take");
        // One hero was injured, so one remains unless the player has healed him.
        Assert.Equal(heals ? 0 : 1, game.Get<IHospitalModel>().Heroes.Count);
        game.Stage.Tap("back");
        Assert.IsNotType<HospitalEntryState>(game.Window);
    }

    [Fact]
    public void The_hospital_tutorial_can_be_completed_even_if_the_hero_recovers_in_the_meantime()
    {
        var host = new TestHost { WithScreens = true };
        host.Clock.Stop(); // otherwise the hero could recover before the last stage
        using TestClient game = host.AddClient()
            .LogIn(seed => seed.Veteran().NamedHeroes()
                .RestartTutorials(TutorialEnum.tutorial_hospital)
                .Injure(TimeSpan.FromMinutes(2), host.Clock));
        game.EnterBuilding(BuildingType.Hospital);
        // Stops after the third stage, so that the fourth is still open when the hero recovers.
        for (int stage = 1; stage < 4; stage++)
        {
            game.Stage.RunFor(1);
            game.ClickTarget();
        }

        game.Stage.RunFor(1);
        Assert.Equal("tutorial_hospital_s4", game.Get<ITutorialOverlayModel>().MessageKey.Value);
        // Three minutes are longer than the injury of two, so the hero leaves the hospital while
        // the tutorial still points at him.
        game.Advance(TimeSpan.FromMinutes(3));
        game.Stage.RunFor(1);

        Assert.Empty(game.Get<IHospitalModel>().Heroes);
        game.Stage.Tap("general_take");
        game.Stage.Tap("back");
        Assert.IsNotType<HospitalEntryState>(game.Window);
    }

    [Fact]
    public void The_hospital_tutorial_is_skipped_if_no_hero_is_in_the_hospital()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes().RestartTutorials(TutorialEnum.tutorial_hospital));
        game.EnterBuilding(BuildingType.Hospital);
        // An empty list means that not a single stage was shown.
        Assert.Empty(game.PlayTutorial("tutorial-hospital-empty"));
        // Shows that no tutorial overlay blocks the way out.
        game.Stage.Tap("back");
    }
}
