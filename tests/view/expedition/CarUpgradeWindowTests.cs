using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.View.Expedition;
using Brassfold.Cinderlot.View.StandIns;
using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Cinderlot.Client.View.Tests.Expedition;

public sealed class CarUpgradeWindowTests
{
    private const int FirstEngineLevel = 4;

    [Theory]
    [InlineData("English", CarStatsEnum.Fuel, "+50")]
    [InlineData("Russian", CarStatsEnum.Engine, "+1 ур.")]
    public void It_says_what_all_cars_gain_and_makes_one_upgrade_at_a_time(string language, CarStatsEnum stat, string gain)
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
        game.Get<IMainStateMachine>().Event(DowntownState.OpenExpedition);
        game.RunFrames(2);
        game.Get<IExpeditionViewModel>().OpenGarage();
        game.Get<IGarageViewModel>().StatPanelClick(stat);
        game.RunFrames(2);
        game.Stage.Views<StandInView>().Single().Owner.Destroy();
        game.Stage.Picture($"car-upgrade-{language}");

        var window = game.Stage.Views<CarUpgradeCraftWindowView>().Single();
        Assert.Contains(gain, window.Words());
        game.Stage.Tap("workshop_itemcraft_craft_xx");
        Assert.Contains(game.Get<ILocalization>().GetText("general_txt_nonavalable"), game.Stage.Texts());

        int before = game.Get<IGarageModel>().CarsStats[stat].Value;
        game.Stage.Tap("workshop_itemcraft_craft_x1");
        game.Settle();
        Assert.True(game.Get<IGarageModel>().CarsStats[stat].Value > before);
        game.AssertSameAfterLogin();
    }
}
