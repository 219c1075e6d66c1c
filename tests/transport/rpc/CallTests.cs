/*
 * Runs remote calls between a client session and a server session, addressing methods by name or
 * by number. Each test builds its own rig, logs in through it and then makes calls, mostly from
 * the client side. Tests that need an unfinished call use WaitAtGate: the server session's Entered
 * task tells that the call has arrived, and setting Gate lets it finish. Timeouts and delays
 * follow the rig's clock, which the tests advance themselves, while Eventually polls for effects
 * that arrive on other threads.
 */
using Tarnel.Networking;
using Tarnel.Rpc;
using Tarnel.Rpc.Net;
using Tarnel.Rpc.Net.Tcp;
using Tarnel.Rpc.Payload;
using Tarnel.Tests.Schemas;
using static Tarnel.Rpc.Payload.RemotingException;

namespace Tarnel.Tests;

/// <summary>Tests remote calls. Most tests run with each transport, and with and without encryption and compression.</summary>
public class CallTests
{
    /// <summary>
    /// The rows come from the enum itself, so a new Chain value is covered by these theories
    /// without further changes.
    /// </summary>
    public static TheoryData<Chain> Chains { get; } = [.. Enum.GetValues<Chain>()];

    [Theory, MemberData(nameof(Chains))]
    public async Task A_remote_call_returns_the_result_of_the_called_method(Chain chain)
    {
        using RpcRig rig = RpcRig.Over(chain);
        TestSession caller = await rig.LogInAsync();
        // The token has 238,890 digits and 49,999 spaces, so without compression it is far larger
        // than a single IP packet can be.
        var large = new Credentials { Id = -1, Token = string.Join(' ', Enumerable.Range(0, 50_000)) };

        // The number 7 selects the method Twice, which the signature error in the next test names,
        // so 21 becomes 42.
        Assert.Equal(42, await caller.ExecuteAsync<int, int>(7, 21));
        Assert.Equal(large, await caller.ExecuteAsync<Credentials, Credentials>("Echo", large));
        Assert.Null(await caller.ExecuteAsync<string?, string?>("Echo", null));
        // This call goes the other way, from the server to the client.
        Assert.Equal(1.10m, await rig.ServerSession.ExecuteAsync<decimal, decimal>("Echo", 1.10m));

        // A missing result is reported as InvalidOperationException, unlike failures of the remote
        // method, which arrive as RemotingException.
        var error = await Assert.ThrowsAsync<InvalidOperationException>(() => caller.ExecuteAsync<int, int>("Note", 1));
        Assert.Equal("Remote method is void. No result received", error.Message);
    }

    [Theory, MemberData(nameof(Chains))]
    public async Task A_failed_call_returns_its_error_and_the_connection_stays_open(Chain chain)
    {
        using RpcRig rig = RpcRig.Over(chain);
        TestSession caller = await rig.LogInAsync();
        (Task Call, StatusCodeEnum Status, string Type, string Text)[] cases =
        [
            (caller.ExecuteAsync("Crash"), StatusCodeEnum.Internal, "System.FormatException", "the cause"),
            (caller.ExecuteAsync("Refuse"), StatusCodeEnum.UserDefined, "", "not today"),
            (caller.ExecuteAsync("Nope"), StatusCodeEnum.Internal, "System.ArgumentException", "`Nope` not found in type TestSession"),
            (caller.ExecuteAsync(7), StatusCodeEnum.MethodSignatureMismatch, "", "Invalid method TestSession.Twice parameters count"),
            (caller.ExecuteAsync(7, "text"), StatusCodeEnum.Internal, "System.InvalidCastException", "System.String"),
            (caller.ExecuteAsync("Echo", new Unregistered()), StatusCodeEnum.Internal, "System.ArgumentException", "not found in registry"),
            (caller.ExecuteAsync("ReturnUnregistered"), StatusCodeEnum.Internal, "System.ArgumentException", "not found in registry"),
        ];

        // All calls were started while the array was built, so they fail side by side on one
        // connection and each must still receive its own error. An Internal status comes with the
        // name of the exception type.
        foreach ((Task call, StatusCodeEnum status, string type, string text) in cases)
        {
            var error = await Assert.ThrowsAsync<RemotingException>(() => call);
            Assert.Equal((status, type), (error.StatusCode, error.InnerExceptionType));
            Assert.Contains(text, error.Message);
        }
        Assert.Equal(2, await caller.ExecuteAsync<int, int>(7, 1));
    }

    [Theory, MemberData(nameof(Chains))]
    public async Task A_call_times_out_and_its_late_response_is_ignored(Chain chain)
    {
        using RpcRig rig = RpcRig.Over(chain);
        TestSession caller = await rig.LogInAsync(rig.NewClient(configuration => configuration.DefaultExecutionTimeout = 500));
        Task hasty = caller.ExecuteAsync("WaitAtGate");
        // This call overrides the client's limit of 500, so the advancing clock ends only the
        // other one.
        Task<string> patient = caller.ExecuteAsync<string>("WaitAtGate", ExecutionOptions.Default.WithTimeout(int.MaxValue));

        await rig.AdvanceTimeUntil(() => hasty.IsCompleted);
        var error = await Assert.ThrowsAsync<RemotingException>(() => hasty);
        Assert.StartsWith("RemotingException(Internal) from System.TimeoutException: Operation timed out", error.ToString());

        // Opening the gate lets the server answer both calls. The one that timed out was the first
        // request and is no longer pending, so its response must only leave a log entry about id
        // 0.
        rig.ServerSession.Gate.SetResult();
        Assert.Equal("through", await patient);
        await rig.Log.WaitForAsync("got response for unknown request id 0");
    }

    [Theory, MemberData(nameof(Chains))]
    public async Task A_call_can_be_cancelled(Chain chain)
    {
        using RpcRig rig = RpcRig.Over(chain);
        TestSession caller = await rig.LogInAsync();
        using var cancel = new CancellationTokenSource();
        Task call = caller.ExecuteAsync("WaitAtGate", ExecutionOptions.Default.WithCancellationToken(cancel.Token));
        // Ensures that the cancellation meets a call that is already running on the server, not
        // one that has yet to be sent.
        await rig.ServerSession.Entered.Task;

        cancel.Cancel();
        // IsType demands the exact class, so a derived TaskCanceledException would not pass.
        Assert.IsType<OperationCanceledException>((await Assert.ThrowsAsync<RemotingException>(() => call)).InnerException);
        Assert.Equal(2, await caller.ExecuteAsync<int, int>(7, 1));
    }

    [Theory, MemberData(nameof(Chains))]
    public async Task A_one_way_call_gets_a_response_only_if_it_requests_one(Chain chain)
    {
        using RpcRig rig = RpcRig.Over(chain, configuration => configuration.OrderedExecution = true);
        TestSession caller = await rig.LogInAsync();
        await caller.Send("Note", "hello");
        await caller.Send("Crash");
        await caller.Send("Refuse", SendingOptions.Default.WithExpectResponse(true));
        // With ordered execution this call is a barrier: its answer comes after the three one-way
        // calls have run, so the assertions need no waiting.
        await caller.ExecuteAsync("Echo", 0);

        Assert.Equal(["hello"], rig.ServerSession.Notes);
        // Crash fails as well, but it requested no response, so the caller hears only of Refuse.
        // An unrequested response would appear in the log as an unknown request id.
        Assert.Equal("not today", Assert.Single(caller.RemoteFailures).Message);
        Assert.DoesNotContain(rig.Log.Lines, line => line.Contains("unknown request id"));
    }

    [Theory, MemberData(nameof(Chains))]
    public async Task Ordered_calls_run_one_after_another_and_are_rejected_if_the_queue_is_full(Chain chain)
    {
        using RpcRig rig = RpcRig.Over(chain, server => (server.OrderedExecution, server.OrderedExecutionMaxQueue) = (true, 21));
        TestSession caller = await rig.LogInAsync();
        // The running gate call counts too: 1 + 20 = 21 fills the queue exactly, and the next call
        // is rejected.
        Task[] calls = [caller.ExecuteAsync("WaitAtGate"), .. Enumerable.Range(0, 20).Select(i => caller.ExecuteAsync("NoteSlowly", i))];

        var error = await Assert.ThrowsAsync<RemotingException>(() => caller.ExecuteAsync("Note", "one too many"));
        Assert.Equal((StatusCodeEnum.QueueExceeded, "Execution queue exceed it's limits"), (error.StatusCode, error.Message));

        rig.ServerSession.Gate.SetResult();
        await Task.WhenAll(calls);
        // Shows that the drained queue accepts calls again. The expected notes run from 0 to 20,
        // so the rejected text must not be among them.
        await caller.ExecuteAsync("Note", 20);
        Assert.Equal(Enumerable.Range(0, 21).Cast<object>(), rig.ServerSession.Notes);
    }

    [Fact]
    public async Task The_queue_of_ordered_calls_is_also_limited_by_their_uncompressed_size()
    {
        using var rig = new TcpRig(
            Chain.Compressed, server => (server.OrderedExecution, server.OrderedExecutionMaxQueueSize) = (true, 2500));
        TestSession caller = await rig.LogInAsync();
        // A thousand equal letters compress to very little, so the limit of 2500 can only take
        // effect on the uncompressed size. Two such calls need about 2000 and fit, while a third
        // would need about 3000.
        string large = new('x', 1000);
        Task[] calls = [caller.ExecuteAsync("WaitAtGate"), caller.ExecuteAsync("Note", large), caller.ExecuteAsync("Note", large)];

        // A call that was wrongly accepted would wait behind the closed gate forever. The timeout
        // turns that into a failure.
        var error = await Assert.ThrowsAsync<RemotingException>(() => caller.ExecuteAsync("Note", large).WaitAsync(Eventually.Timeout));
        Assert.Equal(StatusCodeEnum.QueueExceeded, error.StatusCode);

        rig.ServerSession.Gate.SetResult();
        await Task.WhenAll(calls);
        // Twice the text, about 2000, fits again once the queue is empty, so the size of finished
        // calls must have been released. With the two earlier notes this makes three.
        await caller.ExecuteAsync("Note", large + large);
        Assert.Equal(3, rig.ServerSession.Notes.Count);
    }

    [Theory, MemberData(nameof(Chains))]
    public async Task A_call_fails_if_the_connection_is_lost_and_the_client_can_connect_again(Chain chain)
    {
        using RpcRig rig = RpcRig.Over(chain);
        RpcClient client = rig.NewClient();
        TestSession first = await rig.LogInAsync(client);
        Task call = first.ExecuteAsync("WaitAtGate");
        await rig.ServerSession.Entered.Task;

        rig.ServerSession.Close();
        var error = await Assert.ThrowsAsync<RemotingException>(() => call);
        Assert.Equal((StatusCodeEnum.ConnectionIssues, "TestSession was closed prematurely!"), (error.StatusCode, error.Message));
        // The same client is used again below, so the test first waits until it has noticed the
        // closed connection.
        await Eventually.True(() => client.Status == RpcClientStatus.Disconnected);

        TestSession second = await rig.LogInAsync(client);
        Assert.Equal(2, await second.ExecuteAsync<int, int>(7, 1));
    }

    [Fact]
    public async Task After_a_lost_connection_the_reconnector_restores_the_session_when_its_delay_is_over()
    {
        using var rig = new TcpRig(configure: configuration => configuration.HandshakeTimeout = -1);
        RpcTcpClient client = rig.NewClient();
        await rig.LogInAsync(client);
        using var reconnector = new FailingReconnector(client, 2500, rig.Endpoint.Port);
        reconnector.Start();
        rig.ServerSession.Close();
        await Eventually.True(() => client.Status == RpcClientStatus.Disconnected);

        // The reconnector notices the lost connection at the first tick. Its delay of 2.5 seconds has passed at the fourth tick.
        for (int tick = 1; tick <= 4; tick++)
        {
            // The check precedes the tick, so it also covers the state after the third tick, when
            // only 2 of the 2.5 seconds have passed.
            Assert.Equal(RpcClientStatus.Disconnected, client.Status);
            rig.Time.Advance(TimeSpan.FromSeconds(1));
        }
        await Eventually.True(() => client.Session is not null);
        Assert.Equal(2, await client.Session!.ExecuteAsync<int, int>(7, 1));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task The_server_sends_stack_traces_only_if_it_is_configured_to(bool sends)
    {
        using var rig = new TcpRig(configure: configuration => configuration.SendStackTraces = sends);
        TestSession caller = await rig.LogInAsync();
        var error = await Assert.ThrowsAsync<RemotingException>(() => caller.ExecuteAsync("Refuse"));
        // Refuse runs only on the server, so its name can appear in the caller's stack trace only
        // if the server sent its own.
        Assert.Equal(sends, error.StackTrace!.Contains("TestSession.Refuse"));
    }

    [Fact]
    public async Task Pending_calls_fail_when_the_session_closes()
    {
        using var rig = new TcpRig();
        RpcTcpClient client = rig.NewClient();
        // Whether a call starts before, during or after the closing depends on thread timing, so
        // many rounds are needed to meet the different orders.
        for (int round = 0; round < 30; round++)
        {
            TestSession caller = await rig.LogInAsync(client);
            Task[] calls = [.. Enumerable.Range(0, 20).Select(_ => Task.Run(() => caller.ExecuteAsync("WaitAtGate")))];
            // Two threads close the session at once. Exactly one Close may return true, and the
            // session may count only one closing.
            bool[] closers = await Task.WhenAll(Task.Run(caller.Close), Task.Run(caller.Close));

            // Calls that start after the closing must fail too, instead of waiting for an answer.
            // The next round needs the client to be disconnected before it logs in again.
            await Eventually.True(() => calls.All(call => call.IsFaulted) && client.Status == RpcClientStatus.Disconnected);
            Assert.Equal((1, 1), (closers.Count(closed => closed), caller.TimesClosed));
        }
    }

    [Fact]
    public async Task Large_calls_in_both_directions_do_not_block_each_other()
    {
        using var rig = new TcpRig();
        TestSession caller = await rig.LogInAsync();
        // Twenty calls carry 10 million letters in each direction. If both sides stopped reading
        // while they write, full buffers would block them for good, and the timeout below would
        // report it.
        string large = new('x', 500_000);
        string[] answers = await Task.WhenAll(Enumerable.Range(0, 20).Select(_ => caller.ExecuteAsync<string, string>("Echo", large)))
            .WaitAsync(Eventually.Timeout);
        Assert.All(answers, answer => Assert.Equal(large.Length, answer.Length));
    }

    [Fact]
    public async Task Ordered_calls_keep_their_order_on_a_simulated_slow_network()
    {
        using var rig = new TcpRig(Chain.Aes128, server => (server.OrderedExecution, server.HandshakeTimeout) = (true, -1));
        RpcTcpClient client = rig.NewClient(configuration =>
        {
            configuration.ConnectionSimulation = ConnectionSimulation.Terrible;
            configuration.HandshakeTimeout = configuration.DefaultOpenTimeout = -1;
        });
        // The login already depends on the simulated delays, so it must run in the same task as
        // the calls while the clock is advanced. Awaiting it there directly would never finish.
        async Task PlayAsync()
        {
            TestSession caller = await rig.LogInAsync(client);
            // The calls start in the order 0 to 19 without waiting for each other, so only the
            // transport and the ordered queue can keep that order.
            await Task.WhenAll(Enumerable.Range(0, 20).Select(i => caller.ExecuteAsync("Note", i)));
        }

        Task play = PlayAsync();
        await rig.AdvanceTimeUntil(() => play.IsCompleted);
        // IsCompleted is also true for a failed task; awaiting it rethrows the error.
        await play;
        Assert.Equal(Enumerable.Range(0, 20).Cast<object>(), rig.ServerSession.Notes);
    }

    /// <summary>
    /// Has the port and password it needs to log in again by itself. Its callback throws, so the
    /// session is restored only if the reconnector survives an error in OnDisconnected.
    /// </summary>
    private sealed class FailingReconnector(RpcTcpClient client, int delay, int port)
        : RpcTcpClientReconnector(client, delay, "localhost", port, authRequired: true, PasswordCheck.Password)
    {
        protected override void OnDisconnected() => throw new InvalidOperationException("The reconnector must continue after this error");
    }
}
