using Microsoft.Extensions.Time.Testing;
using Tarnel.Rpc.Authorization;
using Tarnel.Rpc.Net;
using Tarnel.Rpc.Net.Events;
using Tarnel.Rpc.Payload;
using static Tarnel.Tests.Bytes;

namespace Tarnel.Tests;

/// <summary>Tests sequences of events during a login that are hard to cause with a real connection.</summary>
public class HandshakeTests
{
    private readonly FakeTimeProvider time = new();
    private readonly FakeConnection connection = new();
    private readonly RecordingPeer peer = new();
    private readonly SessionSlot slot;
    private readonly MessageDispatcher dispatcher;
    private readonly Handshake handshake;

    public HandshakeTests()
    {
        var configuration = new RpcConfiguration { SessionFactory = new InlineSessionFactory(context => new TestSession(context)) };
        slot = new SessionSlot(peer, connection);
        dispatcher = new MessageDispatcher(configuration.CreateMiddlewares(connection), Serializer, 100_000, 100_000, connection.Close);
        handshake = new Handshake(connection, configuration, time, dispatcher, slot);
    }

    [Theory]
    [InlineData("before", "")]
    [InlineData("while the event is handled", "opened closed")]
    [InlineData("after", "opened closed")]
    public async Task A_session_that_was_opened_is_closed_exactly_once_whenever_the_connection_closes(string moment, string expected)
    {
        await handshake.StartMiddlewares(default);
        if (moment == "before") Close();
        if (moment == "while the event is handled") peer.OnOpened = Close;

        await Record.ExceptionAsync(() => handshake.StartClientSession(authRequired: false, null, default));
        if (moment == "after") Close();

        Assert.Equal(expected, string.Join(' ', peer.Events));
        Assert.Null(slot.Session);
        Assert.All(peer.Sessions, session => Assert.Equal(1, session.TimesClosed));
    }

    [Fact]
    public async Task A_late_response_to_a_cancelled_login_does_not_complete_the_next_login()
    {
        await handshake.StartMiddlewares(default);
        using var cancel = new CancellationTokenSource();
        Task first = handshake.StartClientSession(authRequired: true, "first", cancel.Token);
        cancel.Cancel();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => first);

        Answer("late");
        Task second = handshake.StartClientSession(authRequired: true, "second", default);
        Answer("in time");
        await second;

        Assert.Equal("in time", Assert.IsType<AuthSessionClient>(peer.Sessions.Single().Context.AuthSession).AuthResult);
    }

    [Fact]
    public async Task The_login_timeout_starts_only_when_the_login_starts()
    {
        await handshake.StartMiddlewares(default);
        time.Advance(TimeSpan.FromMinutes(5));

        Task login = handshake.StartClientSession(authRequired: true, "at last", default);
        Assert.False(handshake.HasTimedOut);
        time.Advance(TimeSpan.FromSeconds(11));
        Assert.True(handshake.HasTimedOut);

        Answer("welcome");
        await login;
        Assert.False(handshake.HasTimedOut);
    }

    [Fact]
    public async Task Starting_a_second_session_closes_the_connection()
    {
        await handshake.StartMiddlewares(default);
        await handshake.StartClientSession(authRequired: false, null, default);
        await handshake.StartClientSession(authRequired: false, null, default);

        Assert.Equal("Session already created!", connection.ClosingException?.Message);
        Assert.Single(peer.Sessions);
    }

    private void Close()
    {
        connection.Close();
        slot.Close();
    }

    private void Answer(string text) =>
        dispatcher.Add(Raw(Written(new AuthenticationResponse { HasArgument = true, Argument = text }.WriteTo)));

    private sealed class RecordingPeer : IRpcPeer
    {
        public List<string> Events { get; } = [];
        public List<TestSession> Sessions { get; } = [];
        public Action? OnOpened { get; set; }

        public void OnSessionOpened(SessionOpenedEventArgs args)
        {
            Events.Add("opened");
            Sessions.Add((TestSession)args.Session);
            OnOpened?.Invoke();
        }

        public void OnSessionClosed(SessionClosedEventArgs args) => Events.Add("closed");
    }
}
