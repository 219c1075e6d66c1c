using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.View.Expedition;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Expedition;

public sealed class CarUpgradeWindowTests
{
    private const int FirstEngineLevel = 4;

    [Theory]
    [InlineData("English", CarStatsEnum.Fuel, "+50")]
    [InlineData("Russian", CarStatsEnum.Engine, "+1 ур.")]
    public void The_window_for_a_car_upgrade_shows_how_much_all_cars_will_improve(string language, CarStatsEnum stat, string gain)
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran();
            foreach (ResourceEnum resource in seed.Player.ResourcesHolder.Resources.Keys) seed.Set(resource, 20_000);
        });
        IWorkshopModel workshop = game.Get<IWorkshopModel>();
        while (workshop.CurrentLevel.Value < FirstEngineLevel)
        {
            workshop.Upgrade();
            game.Settle();
        }

        game.Get<ISettingsModel>().SetLanguage(language);
        OpenUpgrade(game, stat);
        game.Stage.Picture($"car-upgrade-{language}");

        var window = game.Stage.Views<CarUpgradeCraftWindowView>().Single();
        Assert.Contains(gain, window.Words());
        Assert.True(game.Stage.Resources.Contains($"Textures/Expedition/{stat}"));
        game.Stage.Tap("workshop_itemcraft_craft_xx");
        Assert.Contains(game.Get<ILocalization>().GetText("general_txt_nonavalable"), game.Stage.Texts());

        int before = game.Get<IGarageModel>().CarsStats[stat].Value;
        game.Stage.Tap("workshop_itemcraft_craft_x1");
        game.Settle();
        Assert.True(game.Get<IGarageModel>().CarsStats[stat].Value > before);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void When_the_player_crafts_an_item_for_the_first_time_a_tutorial_starts()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().RestartTutorials(TutorialEnum.tutorial_itemcraft));
        OpenUpgrade(game, CarStatsEnum.Fuel);

        Assert.Equal(["tutorial_itemcraft_buttons"], game.PlayTutorial("tutorial-craft"));
        game.AssertSameAfterLogin();
    }

    private static void OpenUpgrade(TestClient game, CarStatsEnum stat)
    {
        game.Get<IMainStateMachine>().Event(DowntownState.OpenExpedition);
        game.RunFrames(2);
        game.Get<IExpeditionViewModel>().OpenGarage();
        game.Get<IGarageViewModel>().StatPanelClick(stat);
        game.RunFrames(2);
    }
}
