using System.Net;
using Cinderlot.Host.Sessions;
using Cinderlot.Tests.Support;

namespace Cinderlot.Host.Tests;

/// <summary>Tests that clients that use much CPU time do not delay others.</summary>
public class ThrottleQueueTests : HostTest
{
    private static readonly TimeSpan Timeout = TimeSpan.FromMinutes(2);

    [Fact]
    public async Task Calls_of_connections_and_IP_addresses_that_have_used_less_CPU_time_run_first()
    {
        var queue = new ThrottleQueue(cores: 3, Time); // one core stays free, so two are used
        TaskFactory Open(byte address) => new(new CallScheduler(queue, new IPAddress([127, 0, 0, address])));
        TaskFactory busy = Open(1), neighbour = Open(1), distant = Open(2), other = Open(3);
        using var first = new ManualResetEventSlim();
        using var second = new ManualResetEventSlim();
        List<string> done = [];

        Task holding = other.StartNew(() => first.Wait(Timeout));
        await busy.StartNew(() => Time.Advance(TimeSpan.FromSeconds(1)));
        await busy.StartNew(() => { }); // ends only after the CPU time of the previous task was recorded
        Task holdingToo = Open(3).StartNew(() => second.Wait(Timeout));
        Task[] waiting =
        [
            busy.StartNew(() => done.Add("greedy")),
            neighbour.StartNew(() => done.Add("neighbour")),
            distant.StartNew(() => done.Add("distant")),
        ];
        second.Set();
        await Task.WhenAll([.. waiting, holdingToo]);

        Assert.Equal(["distant", "neighbour", "greedy"], done);
        first.Set();
        await holding;
    }

    [Fact]
    public async Task An_IP_address_that_has_used_less_CPU_time_than_another_is_served_soon()
    {
        var queue = new ThrottleQueue(cores: 1, Time);
        IPAddress one = new([127, 0, 0, 1]), other = new([127, 0, 0, 2]);
        using var allAreThere = new ManualResetEventSlim();
        var next = new TaskCompletionSource<int>();
        int served = 0;

        queue.Add(new Work(() =>
        {
            allAreThere.Wait(Timeout);
            Time.Advance(TimeSpan.FromMilliseconds(200));
        }), other, used: default);
        for (int i = 0; i < 400; i++)
        {
            queue.Add(new Work(() =>
            {
                Time.Advance(TimeSpan.FromMilliseconds(2));
                if (++served == 200) queue.Add(new Work(() => next.SetResult(served)), other, used: default);
            }), one, used: default);
        }

        allAreThere.Set();
        Assert.Equal(200, await next.Task.WaitAsync(Timeout));
    }

    [Fact]
    public async Task A_call_does_not_wait_for_all_queued_calls_of_another_IP_address()
    {
        var queue = new AddressQueue(cores: 2);
        var allAreThere = new TaskCompletionSource();
        int served = 0;
        for (int i = 0; i < 400; i++)
        {
            queue.Add(new IPAddress([127, 0, 0, 1]), new Work(() =>
            {
                allAreThere.Task.Wait(Timeout);
                Thread.Sleep(2);
                Interlocked.Increment(ref served);
            }));
        }

        // Uses several addresses, because the queue groups addresses by a random hash. One of them may be in the group of the first
        // address.
        var first = new TaskCompletionSource<int>();
        for (byte other = 2; other < 10; other++)
            queue.Add(new IPAddress([127, 0, 0, other]), new Work(() => first.TrySetResult(served)));
        allAreThere.SetResult();
        Assert.InRange(await first.Task, 0, 200);
    }

    [Fact]
    public async Task A_call_continues_on_the_call_scheduler_after_an_asynchronous_wait()
    {
        HostClient player = await PlayAsync();
        NotebookSession session = SessionOf(player);
        session.Resumed.SetResult();
        await player.Game.ExecuteAsync("WriteSlowly", "");
        Assert.IsType<CallScheduler>(session.ResumedOn);
    }

    private sealed class Work(Action act) : IThreadPoolWorkItem
    {
        public void Execute() => act();
    }
}
