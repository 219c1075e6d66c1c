using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.LocalNotifications;
using Brassfold.Cinderlot.Model.Manor;
using Microsoft.Extensions.Time.Testing;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.LocalNotifications;

public sealed class NotificationsSchedulerTests : IDisposable
{
    private readonly FakeTimeProvider clock = new();
    private readonly ModelItem<string> language = new("English");
    private readonly Stage stage;

    public NotificationsSchedulerTests() => stage = new Stage(new() { TimeProvider = clock });

    private IEnumerable<string> Scheduled => stage.Notifications.Scheduled
        .Select(sent => $"{sent.Notification.Title} in {(sent.Notification.FireTime - clock.GetLocalNow().DateTime).TotalMinutes}");

    [Theory]
    [InlineData(30, 50, "English fuel in 30")]
    [InlineData(30, 20, "English fuel in 30", "English scrap in 20")]
    [InlineData(30, 4, "English fuel in 30")]
    public void Notifications_announce_when_the_first_storage_and_the_fuel_storage_will_be_full(
        int fuelMinutes, int scrapMinutes, params string[] expected)
    {
        IManorItemInfoModel[] stores = [Store(ResourceEnum.Fuel, fuelMinutes), Store(ResourceEnum.Scrap, scrapMinutes)];
        var manor = Substitute.For<IManorModel>();
        manor.ResourcesInfoObjects.Returns(stores);
        var amounts = stores.ToDictionary(store => store.ResourceType, IReadOnlyModelItem<float> (_) => new ModelItem<float>(0));
        manor.Resources.Returns(amounts);

        Start(new ManorNotification(manor)).Tick();

        Assert.Equal(expected, Scheduled.Order());
    }

    [Fact]
    public void A_notification_about_full_arena_energy_is_scheduled_only_if_at_least_an_hour_remains()
    {
        var energy = Substitute.For<IPvPEnergyRegenModel>();
        var amount = new ModelItem<float>(0);
        energy.Amount.Returns(amount);
        energy.Capacity.Returns(new ModelItem<int>(5));
        energy.Timer.Returns(new TimerModel(clock, TimeSpan.FromMinutes(30)));
        NotificationsScheduler scheduler = Start(new PvpInterestNotification(energy));

        scheduler.Tick();
        Assert.Empty(Scheduled); // No notification is planned while the energy per delivery is unknown.

        energy.PvpEnergyAddValueOnTick.Returns(1);
        amount.Set(2);
        scheduler.Tick();
        language.Set("Russian");
        scheduler.Tick();
        Assert.Equal(["Russian ready in 90"], Scheduled);

        clock.Advance(TimeSpan.FromMinutes(30));
        amount.Set(4);
        scheduler.Tick();
        Assert.Empty(Scheduled);

        // Two energy deliveries are due, but the client has not requested them yet.
        clock.Advance(TimeSpan.FromMinutes(30));
        amount.Set(0);
        scheduler.Tick();
        Assert.Equal(["Russian ready in 90"], Scheduled);
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    public void A_full_storage_is_announced_only_if_the_game_window_has_no_focus(bool hasFocus, int announcements)
    {
        IManorItemInfoModel[] stores = [Store(ResourceEnum.Fuel, 30)];
        var manor = Substitute.For<IManorModel>();
        manor.ResourcesInfoObjects.Returns(stores);
        manor.Resources.Returns(new Dictionary<ResourceEnum, IReadOnlyModelItem<float>> { [ResourceEnum.Fuel] = new ModelItem<float>(0) });
        NotificationsScheduler scheduler = Start(new ManorNotification(manor));
        scheduler.Tick();

        stage.HasFocus = hasFocus;
        for (int minute = 29; minute >= 0; minute--)
        {
            clock.Advance(TimeSpan.FromMinutes(1));
            stores[0].LeftToFill().Returns(TimeSpan.FromMinutes(minute));
            scheduler.Tick();
            stage.Step(0);
        }

        Assert.Equal(announcements, stage.Notifications.Displayed.Count);
    }

    public void Dispose() => stage.Dispose();

    private static IManorItemInfoModel Store(ResourceEnum resource, int minutesToFill)
    {
        var store = Substitute.For<IManorItemInfoModel>();
        store.ResourceType.Returns(resource);
        store.ProductionCount.Returns(new ModelItem<float>(1));
        store.ProductionCapacity.Returns(new ModelItem<int>(100));
        store.LeftToFill().Returns(TimeSpan.FromMinutes(minutesToFill + 0.9));
        return store;
    }

    private NotificationsScheduler Start(Notification kind)
    {
        var texts = Substitute.For<ILocalization>();
        texts.Language.Returns(language);
        texts.GetText("").ReturnsForAnyArgs(call => $"{language.Value} {call.Arg<string>().Split('_')[^1]}");
        var client = Substitute.For<IClient>();
        client.IsSessionExist.Returns(true);
        client.Session.IsPlayerLoaded.Returns(true);

        var scheduler = new NotificationsScheduler([kind], new Notifications(stage.Notifications), texts, client, stage);
        scheduler.Initialize();
        return scheduler;
    }
}
