using System.Numerics;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Downtown;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Cinderlot.Client.View.Tests.Town;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Expedition;

public sealed class ExpeditionTutorialTests
{
    [Theory]
    [InlineData(true, 6)]
    [InlineData(false, 5)]
    public void Both_variants_of_the_tutorial_about_the_first_trip_fill_the_squad_and_end_on_the_map(bool isLong, int lines)
    {
        using TestClient game = TestClient.Watch(
            seed => seed.OpenTown().PastTutorials(TutorialGroupEnum.expedition).Squad(level: 5).Set(ResourceEnum.Fuel, 150),
            isLong ? TutorialGroups.Long : null);
        game.Stage.Click(game.ScrollTo(BuildingType.Expedition).GetInChildren<BuildingSigns>()!.NameText);

        Assert.Equal(lines, game.PlayTutorial($"tutorial-trip-{isLong}").Length);

        game.RunUntil<MapState>();
        game.Settle();
        Assert.Single(game.OnServer.Garage.Cars[0].ReservedHeroes);
    }

    [Fact]
    public void The_dark_overlay_of_a_tutorial_does_not_cover_the_badge_on_a_button()
    {
        using TestClient game = TestClient.Watch(
            seed => seed.OpenTown().PastTutorials(TutorialGroupEnum.expedition).Squad(level: 5).Set(ResourceEnum.Fuel, 150));
        game.Stage.Click(game.ScrollTo(BuildingType.Expedition).GetInChildren<BuildingSigns>()!.NameText);
        game.Stage.RunFor(1);
        CommonNewNotificationView flag = game.Stage.Views<CommonNewNotificationView>().First(each => each.Value && each.IsShown());

        Vector2[] lit = new RectAreaView(flag.GetInParents<Button>()!.RectTransform, AreaTypeEnum.Fader).FindScreenCorners()!;

        Vector2 corner = flag.ScreenPoint(x: 1, y: 1);
        Assert.InRange(corner.X, lit[0].X, lit[2].X + 0.1f);
        Assert.InRange(corner.Y, lit[0].Y, lit[2].Y + 0.1f);
    }

    [Fact]
    public void After_a_reconnect_the_expedition_tutorial_skips_the_selection_of_heroes_if_all_of_them_are_selected()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.OpenTown().PastTutorials(TutorialGroupEnum.expedition).Squad(level: 5).Set(ResourceEnum.Fuel, 150);
            seed.Player.Heroes.Remove(seed.Player.Heroes.First());
        });
        game.Stage.Click(game.ScrollTo(BuildingType.Expedition).GetInChildren<BuildingSigns>()!.NameText);
        foreach ((int seat, IHeroWithActivity entry) in game.Get<IHeroesContainer>().HeroesWithActivity.Index())
            game.Get<IGarageModel>().SetHero(seat, entry.Hero);

        game.CutAndReconnect();

        Assert.Equal(3, game.PlayTutorial("tutorial-trip-cut").Length);
    }

    [Fact]
    public void After_its_tutorial_has_ended_the_list_of_heroes_no_longer_shows_tutorial_hints()
    {
        using TestClient game = TestClient.Watch(seed => seed.OpenTown().PastTutorials(TutorialGroupEnum.expedition).Squad(level: 5));
        SelectWindowTutorialViewModel picker = game.Get<SelectWindowTutorialViewModel>();
        ISelectHeroTutorialProviderViewModel tutorial = game.Get<SelectHeroExpeditionTutorialProviderViewModel>();
        picker.TutorialViewModel = tutorial;

        while (game.Get<ITutorialModel>().GetStageActiveIndex(tutorial.Tutorial) > 0) tutorial.NextStage();

        Assert.Null(picker.TutorialViewModel);
    }
}
