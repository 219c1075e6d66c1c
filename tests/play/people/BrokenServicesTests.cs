using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.ViewModel.Hospital;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class BrokenServicesTests
{
    [Fact]
    public void The_game_does_not_disconnect_if_analytics_fail_and_the_saved_markers_for_new_items_are_damaged()
    {
        var analytics = new BrokenAnalytics();
        using var host = new TestHost();
        TestClient game = host.AddClient(Installer.Of(services => services.BindInstance<IOxmireAnalytics>(analytics)));
        game.Preferences.SetString("new_notification", "{ damaged");
        game.LogIn(seed => seed.Veteran().Injure(TimeSpan.FromHours(1), host.Clock));
        int connections = game.Connection.ConnectionAttempts;

        ITavernRecrutingViewModel offers = game.OpenRecruits();
        offers.ForceGenerateNewMercenaryes(CurrencyEnum.Soft);
        game.Settle();
        offers.HireRecruit(offers.Recruits[0].Id);
        game.Get<IHirePopupViewModel>().PurchaseForSoft();
        offers.Leave();
        game.OpenHero().UpgradeHeroSucess();
        game.GoBack();
        game.GoBack();
        game.Enter(DowntownState.OpenHospital);
        game.Get<IHospitalViewModel>().HealAll();
        game.Get<IMessageWithPriceModel>().Accept();
        game.Settle();

        Assert.Superset(new HashSet<string> { "EconomyBarCurrencyRefresh", "ProgressCharacterLevelUp" }, analytics.Events);
        Assert.Equal(connections, game.Connection.ConnectionAttempts);
        game.AssertSameAfterLogin();
    }
}
