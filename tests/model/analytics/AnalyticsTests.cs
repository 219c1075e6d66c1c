using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Common.Model.Logging;
using Cinderlot.Engine.Platform;
using Microsoft.Extensions.Time.Testing;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Analytics;

public sealed class AnalyticsTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly IAttributionSdk sdk = Substitute.For<IAttributionSdk>();
    private readonly ModelItem<bool> consent = new(false);
    private readonly List<string> reported = [];
    private readonly List<Msg.AnalyticsRequest> batches = [];
    private readonly ZelkorAdapter backend;

    public AnalyticsTests()
    {
        stage.Start();
        sdk.StartAsync().Returns(true);
        sdk.WhenForAnyArgs(service => service.LogEvent("", null!)).Do(call =>
            reported.Add($"{call[0]} {string.Join(' ', call.Arg<IReadOnlyDictionary<string, object?>>().Values)}"));

        var client = Substitute.For<IClient>();
        client.Session!.ZelkorAnalytics(Arg.Do<Msg.AnalyticsRequest>(batches.Add));
        backend = new ZelkorAdapter(client, stage.Clock);
    }

    [Fact]
    public void Analytics_events_are_sent_to_the_backend_every_five_seconds_even_if_another_analytics_service_fails()
    {
        var broken = Substitute.For<IOxmireAnalytics>();
        broken.WhenForAnyArgs(adapter => adapter.LogEvent("", [], [])).Throw(new TimeoutException());
        OxmireAnalytics.Init([broken, backend]);

        OxmireAnalytics.Report(() => new PopularityMission("", 1, "", 1, 1));
        OxmireAnalytics.Report(() => new WorkshopEquipmentCraft(new string('x', 100), RarityEnum.Rare, noMods: true));
        backend.Tick();
        Assert.Empty(batches);
        stage.RunFor(5.1);
        backend.Tick();

        Msg.AnalyticsEventInfo craft = new("WorkshopEquipmentCraft", [new string('x', 64)], [2, 0]);
        Assert.Equal([craft, new Msg.AnalyticsEventInfo("request_stats", null, [craft.CalculateSize(), 1])], Assert.Single(batches).Events);
    }

    [Fact]
    public void Third_party_analytics_services_receive_no_events_until_the_player_consents()
    {
        for (int i = 1; i <= 150; i++) new BehaviourRestTime(i).Send();
        var messages = Substitute.For<IPushMessagingSdk>();
        OxmireAnalytics.Init([backend, new FirebaseAdapter(sdk, consent, messages)]);
        stage.RunFrames();
        Assert.Empty(sdk.ReceivedCalls());
        Assert.Empty(messages.ReceivedCalls());
        Assert.False(OxmireAnalytics.IsInited());

        consent.Set(true);
        stage.RunFrames();

        Assert.True(OxmireAnalytics.IsInited());
        messages.Received().SubscribeAsync("FIREBASE");
        Assert.Equal(Enumerable.Range(50, 101).Select(i => $"BehaviourRestTime {i}"), reported);
    }

    [Fact]
    public void Play_time_is_reported_to_the_attribution_service_only_for_the_first_hour()
    {
        var clock = new FakeTimeProvider();
        consent.Set(true);
        OxmireAnalytics.Init([new FirebaseAdapter(sdk, consent), new AppsFlyerAdapter(sdk, consent, new AppsflyerConversionData())]);
        stage.RunFrames();
        var timer = new PubTimerModel(clock);

        foreach ((bool paused, int seconds) in new[] { (false, 61), (true, 600), (false, 30), (false, 3510), (false, 60) })
        {
            timer.OnApplicationPause(paused);
            clock.Advance(TimeSpan.FromSeconds(seconds));
            timer.Tick();
        }

        Assert.Equal(["timer 1", "timer 60"], reported);
    }

    [Fact]
    public void The_crash_file_contains_the_newest_errors_but_no_lost_connections()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory();
        var device = Substitute.For<IDevice>();
        device.PersistentDataPath.Returns(folder.FullName);
        var clock = new FakeTimeProvider();
        using var reports = new CrashReports(stage.Logger, new ExceptionHandler(), device, clock);

        for (int i = 0; i < 120; i++)
        {
            Log.Error($"error {i}");
            clock.Advance(TimeSpan.FromMinutes(1));
        }

        Log.Error("ExecutionInterruptException: [Suppressed] closed");
        for (int frame = 0; frame < 200; frame++)
        {
            Log.Error("a view fails");
            Log.Error($"another fails at {frame}");
        }

        clock.Advance(TimeSpan.FromMinutes(1));
        // The error limit was exceeded when this error first occurred. A minute later, the error is accepted.
        Log.Error("another fails at 199");

        string[] lines = File.ReadAllLines(Path.Combine(folder.FullName, CrashReports.FileName));
        folder.Delete(recursive: true);
        Assert.Equal(101, lines.Length);
        Assert.Contains("error 119", lines[^22]);
        Assert.Contains("a view fails", lines[^21]);
        Assert.Contains("another fails at 199", lines[^1]);
    }

    [Fact]
    public void An_error_that_could_not_be_written_to_the_crash_file_is_written_when_it_occurs_again()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory();
        var device = Substitute.For<IDevice>();
        device.PersistentDataPath.Returns(folder.FullName);
        using var reports = new CrashReports(stage.Logger, new ExceptionHandler(), device, new FakeTimeProvider());

        DirectoryInfo obstacle = folder.CreateSubdirectory($"{CrashReports.FileName}.new"); // prevents writing, like a full disk
        Log.Error("a view fails");
        obstacle.Delete();
        for (int frame = 0; frame < 2; frame++) Log.Error("a view fails");

        string line = Assert.Single(File.ReadAllLines(Path.Combine(folder.FullName, CrashReports.FileName)));
        folder.Delete(recursive: true);
        Assert.Contains("a view fails", line);
    }

    public void Dispose() => stage.Dispose();
}
