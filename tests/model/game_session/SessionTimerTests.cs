using Brassfold.Common;
using Microsoft.Extensions.Time.Testing;
using NSubstitute;
using Tarnel.Rpc.Net.Tcp;

namespace Cinderlot.Client.Model.Tests.GameSession;

public sealed class SessionTimerTests
{
    private readonly FakeTimeProvider clock = new(new DateTimeOffset(2026, 3, 29, 0, 45, 0, TimeSpan.Zero));
    private readonly IClient client = Substitute.For<IClient>();
    private readonly ClientSessionTimersManager timers;
    private int fired;

    public SessionTimerTests()
    {
        client.Status.Returns(RpcClientStatus.SessionReady);
        timers = new ClientSessionTimersManager(client, clock);
    }

    [Fact]
    public void After_a_long_pause_a_repeating_timer_fires_only_once()
    {
        timers.SetupTimerRepeat(() => fired++, delay: 400, interval: 1000);

        Assert.Equal([0, 1, 2, 2, 3], new[] { 599, 1, 5000, 999, 1 }.Select(AdvanceBy));
    }

    [Fact]
    public void A_timer_that_throws_an_exception_is_not_repeated_and_does_not_block_other_timers()
    {
        timers.SetupOneTimeTimer(() => throw new InvalidOperationException($"{fired += 10}"), 0);
        timers.SetupOneTimeTimer(() => fired++, 0);

        Assert.Equal([11, 11], new[] { 1, 1 }.Select(AdvanceBy));
    }

    [Fact]
    public void Timers_wait_while_the_client_connects_and_are_destroyed_when_it_disconnects()
    {
        ClientSessionTimer timer = timers.SetupOneTimeTimer(() => fired++, 0);
        client.Status.Returns(RpcClientStatus.Connecting);
        Assert.Equal(0, AdvanceBy(1));

        client.StatusChanged += Raise.Event<Action<RpcClientStatus>>(RpcClientStatus.Disconnected);
        client.Status.Returns(RpcClientStatus.SessionReady);

        Assert.Equal(0, AdvanceBy(1));
        Assert.True(timer.Destroyed);
    }

    [Fact]
    public void A_change_to_summer_time_does_not_make_a_timer_fire_too_early()
    {
        ClientSessionTimer timer = timers.SetupOneTimeTimer(() => fired++, 30 * 60_000);

        clock.SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("summer", TimeSpan.FromHours(1), null, null));

        Assert.Equal(0, AdvanceBy(20 * 60_000));
        Assert.Equal(TimeSpan.FromMinutes(10), timer.NextTickDateTime - clock.GetLocalNow().DateTime);
    }

    [Fact]
    public void A_timer_that_is_limited_to_a_state_fires_when_the_state_is_entered_and_then_at_its_regular_times()
    {
        var places = Substitute.For<IReadOnlyStateMachine>();
        timers.SetupStateRelatedTimerRepeat<InitState>(() => fired++, 0, 1000, places, Substitute.For<IReadOnlyNestedStateMachine>());
        Assert.Equal(0, AdvanceBy(3300));

        places.CurrentState.Returns(new InitState());
        places.OnStateChanged += Raise.Event<StateChangeDelegate>(null, typeof(InitState), null);

        Assert.Equal([1, 1, 2], new[] { 0, 699, 1 }.Select(AdvanceBy));
    }

    private int AdvanceBy(int milliseconds)
    {
        clock.Advance(TimeSpan.FromMilliseconds(milliseconds));
        timers.Service();
        return fired;
    }
}
