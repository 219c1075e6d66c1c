/*
 * Checks that RPC sessions over UDP cope with reordered, oversized, undelivered and excessive
 * messages. Each test builds its own UdpRig for the server side. Disturbance enters through the
 * client's SocketFactory: one test filters arriving datagrams, another makes sending fail for a
 * while. Effects appear on other threads, so the tests poll with Eventually or wait for a log line
 * before they go on.
 */
using System.Net;
using System.Net.Sockets;
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Rpc;
using Tarnel.Rpc.Net.Udp;

namespace Tarnel.Tests;

/// <summary>Tests calls over a network on which messages can overtake each other or get lost.</summary>
public class UdpCallTests
{
    /// <summary>
    /// Unordered delivery keeps the call from waiting behind the ordered handshake, and its
    /// delivery type is what the filter in LoseHandshakeUntilACallArrives looks for.
    /// </summary>
    private static readonly SendingOptions OnAnotherChannel = new() { Channel = 3, DeliveryType = DeliveryType.ReliableUnordered };

    [Fact]
    public async Task A_call_that_arrives_before_the_handshake_waits_for_the_session()
    {
        using var rig = new UdpRig(configure: configuration => configuration.AuthSessionFactory = null);
        rig.Server.OnSessionOpenedEvent += args => _ = ((TestSession)args.Session).Send("Note", "early", OnAnotherChannel);
        RpcUdpClient client = rig.NewClient(configuration => LoseHandshakeUntilACallArrives(configuration.UdpConfiguration));

        await client.OpenConnectionAsync(rig.Endpoint);
        await client.StartSessionNoAuth();
        await Eventually.True(() => ((TestSession)client.Session!).Notes.Contains("early"));
    }

    [Fact]
    public async Task An_unreliable_call_that_is_too_long_is_dropped_without_other_effects()
    {
        using var rig = new UdpRig();
        // Holding the MTU at its initial value keeps the 600 characters below too long for one
        // unreliable message.
        TestSession caller = await rig.LogInAsync(rig.NewClient(configuration => configuration.LimitMtu = UdpConnection.INITIAL_MTU));
        SendingOptions unreliable = new() { DeliveryType = DeliveryType.Unreliable };

        await caller.Send("Note", new string('x', 600), unreliable);
        await caller.Send("Note", "short", unreliable);
        // The exact comparison also proves that the long note never arrived; the reliable call
        // after it shows that the session still works.
        await Eventually.True(() => rig.ServerSession.Notes.SequenceEqual(["short"]));
        Assert.Equal(2, await caller.ExecuteAsync<int, int>(7, 1));
    }

    [Fact]
    public async Task A_session_survives_a_short_network_failure()
    {
        using var rig = new UdpRig();
        InterruptibleSocket? socket = null;
        // The factory stores the wrapper in the captured variable, so socket is set only once the
        // client has opened its connection.
        TestSession caller = await rig.LogInAsync(rig.NewClient(configuration => configuration.UdpConfiguration.SocketFactory =
            (local, arrived) => socket = new InterruptibleSocket(Open(configuration.UdpConfiguration, local, arrived))));

        socket!.IsInterrupted = true;
        Task<int> call = caller.ExecuteAsync<int, int>(7, 1);
        // Sending must have failed at least once before the network returns, or the call could
        // succeed without any interruption.
        await rig.Log.WaitForAsync("dropped a message");
        socket.IsInterrupted = false;
        Assert.Equal(2, await call);
    }

    [Fact]
    public async Task An_unauthenticated_client_cannot_fill_the_memory_with_calls()
    {
        using var rig = new UdpRig();
        using UdpTestClient attacker = UdpTestClient.Started();
        await attacker.ConnectAsync(rig.Endpoint);
        // Four messages of 50,000 bytes make 200,000 in total, sent without starting a session.
        // The server may close the connection midway, so exceptions from sending are ignored here.
        for (int i = 0; i < 4; i++)
            await Record.ExceptionAsync(() => attacker.SendAsync(new byte[50_000], DeliveryType.ReliableOrdered, channel: 1));

        await rig.Log.WaitForAsync("Too many messages arrived before the session");
        await Eventually.True(() => attacker.Events.Contains("closed: ClosedByOtherPeer"));
    }

    private static void LoseHandshakeUntilACallArrives(UdpConfigurationPeer configuration)
    {
        bool hasArrived = false;
        configuration.SocketFactory = (local, arrived) => Open(configuration, local, (datagram, from) =>
        {
            bool isMessage = datagram[1] >> 4 == 9;
            // True only if the upper six bits are the delivery type followed by three zero bits.
            bool isInOrder = datagram[0] >> 2 == (int)DeliveryType.ReliableOrdered << 3;
            // The flag never returns to false. The call that sets it passes at once, while ordered
            // messages dropped earlier must be sent again, so they arrive after it.
            hasArrived |= isMessage && !isInOrder;
            if (hasArrived || !isMessage) arrived(datagram, from);
        });
    }

    private static DatagramSocket Open(UdpConfigurationPeer configuration, IPEndPoint local, DatagramArrived arrived) =>
        new(local, arrived, configuration, LogManager.Dummy.GetLogger("test"));

    private sealed class InterruptibleSocket(IDatagramSocket socket) : IDatagramSocket
    {
        public bool IsInterrupted { get; set; }
        public IPEndPoint LocalEndpoint => socket.LocalEndpoint;

        public void Start() => socket.Start();

        /// <summary>
        /// Only sending fails, and by a returned error instead of an exception; datagrams still
        /// arrive.
        /// </summary>
        public SocketError Send(ReadOnlySpan<byte> datagram, SocketAddress to) =>
            IsInterrupted ? SocketError.NetworkUnreachable : socket.Send(datagram, to);

        public void PollEvents(int connections) => socket.PollEvents(connections);

        public void Dispose() => socket.Dispose();
    }
}
