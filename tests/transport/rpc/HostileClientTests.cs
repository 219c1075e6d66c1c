using System.Security.Cryptography;
using Tarnel.Networking.Cryptography;
using Tarnel.Networking.Tcp.Messages;
using Tarnel.Rpc;
using Tarnel.Rpc.Payload;
using Tarnel.Rpc.Serialization;
using Tarnel.Tests.Schemas;
using static Tarnel.Tests.Bytes;

namespace Tarnel.Tests;

/// <summary>Tests calls and connections that a normal client does not cause. Most of the tests use a plain socket.</summary>
public class HostileClientTests
{
    // Contains the value 0 for the key exchange, so that the test knows the resulting key before the server responds.
    private static readonly byte[] KeyRequest = Frame(Hex("5652 02 01 02 00"));
    private static readonly AuthenticationRequest Login = new() { HasArgument = true, Argument = PasswordCheck.Password };

    [Fact]
    public async Task A_login_that_arrives_in_the_same_packet_as_the_key_exchange_is_processed()
    {
        using var rig = new TcpRig(Chain.Aes128);
        using var cipher = new Aes128Cipher();
        cipher.SetKey(MD5.HashData([0]));
        using RawPeer peer = await RawPeer.ConnectAsync(rig.Endpoint);

        await peer.SendAsync([.. KeyRequest, .. Frame(Raw(Written(Login.WriteTo)).Encrypt(cipher).ToArray(), first: 8)]);
        await peer.ReadBodyAsync();

        byte[] answer = (await peer.ReadFrameAsync()).RawMessage!.Decrypt(cipher).ToArray();
        Assert.Equal("welcome", Parse<AuthenticationResponse>(answer).Argument);
    }

    [Theory]
    [InlineData(Chain.Plain, "00 02 F001", "Wrong message token")]
    [InlineData(Chain.Plain, "00 02 F106", "Wrong message type: 6")]
    [InlineData(Chain.Plain, "00 03 F10400", "Auth request has no argument")]
    [InlineData(Chain.Plain, "00 04 F1050000", "Got unexpected AuthenticationResponse")]
    [InlineData(Chain.Plain, "00 07 F10401 00 01 0158", "Message type X not found in the registry")]
    [InlineData(Chain.Plain, "00 03 F1010C", "EndOfStreamException")]
    [InlineData(Chain.Plain, "04 03 010203", "Packed data")]
    [InlineData(Chain.Aes128, "00 05 F1010E000A", "wrong mark. Perhaps the other peer is trying to connect with unsecure connection")]
    [InlineData(Chain.Aes128, "00 06 565202010200  00 05 F1010E000A", "Got unencrypted message")]
    [InlineData(Chain.Aes128, "00 06 565202010200  08 03 010203", "CryptographicException")]
    public async Task An_invalid_message_closes_only_its_own_connection(Chain chain, string hex, string logged)
    {
        using var rig = new TcpRig(chain);
        TestSession honest = await rig.LogInAsync();
        using RawPeer peer = await RawPeer.ConnectAsync(rig.Endpoint);

        await peer.SendAsync(Hex(hex));
        await peer.ExpectDisconnectAsync();

        await rig.Log.WaitForAsync(logged);
        Assert.Equal(2, await honest.ExecuteAsync<int, int>(7, 1));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task An_unauthenticated_client_may_send_only_small_messages(bool packed)
    {
        using var rig = new TcpRig();
        using RawPeer peer = await RawPeer.ConnectAsync(rig.Endpoint);
        byte[] large = Written(new AuthenticationRequest { HasArgument = true, Argument = new string('x', 70_000) }.WriteTo);

        await peer.SendAsync(packed ? Frame(Raw(large).Compress().ToArray(), first: 4) : Frame(large)[..10]);
        await peer.ExpectDisconnectAsync();
    }

    [Fact]
    public async Task A_small_frame_that_would_need_too_much_memory_closes_only_its_own_connection()
    {
        using var rig = new TcpRig(configure: configuration => configuration.MaxMessageMemory = 1_000_000);
        TestSession honest = await rig.LogInAsync();
        using RawPeer peer = await RawPeer.ConnectAsync(rig.Endpoint);
        await SendAsync(peer, Login);
        await peer.ReadBodyAsync();

        var caravan = new Caravan { Followers = { Enumerable.Repeat(new Caravan(), 50_000) } };
        byte[] call = Written(new RemotingRequest { MethodKey = "Echo", HasArgument = true, Argument = caravan }.WriteTo);
        byte[] packed = Raw(call).Compress().ToArray();
        Assert.InRange(packed.Length, 0, 1000);
        await peer.SendAsync(Frame(packed, first: 4));
        await peer.ExpectDisconnectAsync();

        await rig.Log.WaitForAsync("would need more than the allowed 1000000 bytes of memory");
        Assert.Equal(2, await honest.ExecuteAsync<int, int>(7, 1));
    }

    [Fact]
    public async Task A_full_server_replaces_an_unauthenticated_client_but_never_a_player()
    {
        using var rig = new TcpRig(configure: configuration => configuration.MaximumConnections = 2);
        TestSession player = await rig.LogInAsync();
        using RawPeer silent = await RawPeer.ConnectAsync(rig.Endpoint);
        await Eventually.True(() => rig.Server.SessionsCount == 2);

        TestSession newPlayer = await rig.LogInAsync();
        await silent.ExpectDisconnectAsync();
        foreach (TestSession known in (TestSession[])[player, newPlayer]) Assert.Equal(2, await known.ExecuteAsync<int, int>(7, 1));

        using RawPeer late = await RawPeer.ConnectAsync(rig.Endpoint);
        await late.ExpectDisconnectAsync();
    }

    [Fact]
    public async Task After_many_failed_calls_the_log_contains_only_the_first_ones_and_the_number_of_the_others()
    {
        using var rig = new TcpRig();
        TestSession player = await rig.LogInAsync();
        for (int i = 0; i < 13; i++) await Assert.ThrowsAsync<RemotingException>(() => player.ExecuteAsync("Crash"));
        Assert.Equal(10, rig.Log.Lines.Count(line => line.Contains("local method execution exception")));

        player.Close();
        await rig.Log.WaitForAsync("3 more failed calls were not logged");
    }

    [Theory]
    [InlineData(Chain.Plain)]
    [InlineData(Chain.Aes128)]
    [InlineData(Chain.InsideTls)]
    public async Task A_silent_unauthenticated_client_is_disconnected_but_an_idle_player_is_not(Chain chain)
    {
        using var rig = new TcpRig(chain);
        TestSession idle = await rig.LogInAsync();
        using RawPeer peer = await RawPeer.ConnectAsync(rig.Endpoint);

        Task cutOff = peer.ExpectDisconnectAsync();
        await rig.AdvanceTimeUntil(() => cutOff.IsCompleted);
        await cutOff;
        Assert.Equal(2, await idle.ExecuteAsync<int, int>(7, 1));
    }

    [Fact]
    public async Task Calls_and_further_logins_are_rejected_during_a_login()
    {
        var gate = new TaskCompletionSource();
        using var rig = new TcpRig(configure: configuration => configuration.AuthSessionFactory = new PasswordCheck { Gate = gate.Task });
        using RawPeer peer = await RawPeer.ConnectAsync(rig.Endpoint);

        await SendAsync(peer, Login, Login, new RemotingRequest { MethodKey = "Note" }, Call(5));
        Assert.Equal("Authentication is already in progress", Parse<AuthenticationResponse>(await peer.ReadBodyAsync()).Exception!.Message);
        var rejection = Parse<RemotingResponseError>(await peer.ReadBodyAsync());
        Assert.Equal((5u, "Authentication required"), (rejection.RequestId, rejection.Exception.Message));

        gate.SetResult();
        Assert.Null(Parse<AuthenticationResponse>(await peer.ReadBodyAsync()).Exception);
        await SendAsync(peer, Login);
        Assert.Equal("Authentication is not implemented", Parse<AuthenticationResponse>(await peer.ReadBodyAsync()).Exception!.Message);
    }

    [Fact]
    public async Task A_call_before_the_login_is_rejected_without_being_parsed_and_the_connection_stays_open()
    {
        using var rig = new TcpRig();
        using RawPeer peer = await RawPeer.ConnectAsync(rig.Endpoint);
        byte[] call = Written(Call(5).WriteTo);
        byte[] unknownMessage = [4, (byte)PayloadType.Protobuf, 1, (byte)'X', 0xFF, 0xFF]; // an unregistered type with invalid content

        await peer.SendAsync(Frame([.. call[..3], .. unknownMessage, .. call[4..]]));
        await SendAsync(peer, Login);

        RemotingResponseError rejection = Parse<RemotingResponseError>(await peer.ReadBodyAsync());
        Assert.Equal((5u, "Authentication required"), (rejection.RequestId, rejection.Exception.Message));
        Assert.Equal(RemotingException.StatusCodeEnum.AccessDenied, rejection.Exception.StatusCode);
        Assert.Equal("welcome", Parse<AuthenticationResponse>(await peer.ReadBodyAsync()).Argument);
    }

    [Fact]
    public async Task Messages_from_a_client_whose_session_has_finished_are_not_decompressed()
    {
        using var rig = new TcpRig(configure: configuration => configuration.AuthSessionFactory = null);
        using RawPeer peer = await RawPeer.ConnectAsync(rig.Endpoint);
        await Eventually.True(() => rig.Server.Sessions.Any());

        rig.ServerSession.IsFinished = true;
        await peer.SendAsync(Hex("04 03 010203  01 00"));
        Assert.Equal(TcpMessage.KeepAliveResponse, await peer.ReadFrameAsync());
    }

    [Fact]
    public async Task Unexpected_responses_and_repeated_request_ids_cause_no_errors()
    {
        using var rig = new TcpRig(configure: configuration => configuration.AuthSessionFactory = null);
        using RawPeer peer = await RawPeer.ConnectAsync(rig.Endpoint);
        var error = new RemotingException("unexpected", RemotingException.StatusCodeEnum.Internal);

        await SendAsync(peer, new RemotingResponse { RequestId = 9 }, new RemotingResponseError(9, "x", error), Call(7), Call(7));

        Assert.Equal(7u, Parse<RemotingResponse>(await peer.ReadBodyAsync()).RequestId);
        Assert.Equal(7u, Parse<RemotingResponse>(await peer.ReadBodyAsync()).RequestId);
        Assert.Empty(rig.ServerSession.RemoteFailures);
    }

    [Fact]
    public async Task The_number_of_messages_that_can_wait_for_a_session_is_limited()
    {
        using var rig = new TcpRig(configure: configuration => configuration.AuthSessionFactory = null);
        var client = rig.NewClient(configuration => configuration.MaxMessageSize = 10_000);
        await client.OpenConnectionAsync(rig.Endpoint);
        await Eventually.True(() => rig.Server.Sessions.Any());

        TestSession pusher = rig.ServerSession;
        await Record.ExceptionAsync(() => Task.WhenAll(Enumerable.Range(0, 100).Select(i => pusher.Send("Note", i))));
        await rig.Log.WaitForAsync("Too many messages arrived before the session");
    }

    private static RemotingRequest Call(uint id) =>
        new() { RequestId = id, MethodKey = "Echo", HasArgument = true, ExpectResult = true, ExpectResponse = true };

    private static Task SendAsync(RawPeer peer, params ITarnelMessage[] messages) =>
        peer.SendAsync([.. messages.SelectMany(message => Frame(Written(message.WriteTo)))]);

    private static T Parse<T>(byte[] body) where T : ITarnelMessage, new()
    {
        var payload = new T();
        payload.MergeFrom(Readable(body[2..]));
        return payload;
    }
}
