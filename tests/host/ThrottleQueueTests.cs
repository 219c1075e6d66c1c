using System.Net;
using Cinderlot.Host.Sessions;
using Cinderlot.Tests.Support;

namespace Cinderlot.Host.Tests;

/// <summary>Whoever keeps the cores busy must not keep others waiting.</summary>
public class ThrottleQueueTests : HostTest
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    [Fact]
    public async Task Whoever_has_had_much_of_the_cores_lets_others_go_first_and_so_does_his_address()
    {
        var line = new ThrottleQueue(cores: 3); // one of which it leaves alone
        TaskFactory Open(byte address) => new(new CallScheduler(line, new IPAddress([127, 0, 0, address])));
        TaskFactory greedy = Open(1), neighbour = Open(1), distant = Open(2), other = Open(3);
        using var first = new ManualResetEventSlim();
        using var second = new ManualResetEventSlim();
        List<string> done = [];

        Task holding = other.StartNew(() => first.Wait(Patience));
        await greedy.StartNew(() => Thread.Sleep(1000));
        await greedy.StartNew(() => { }); // begins when the time of the last is written down
        Task holdingToo = Open(3).StartNew(() => second.Wait(Patience));
        Task[] waiting =
        [
            greedy.StartNew(() => done.Add("greedy")),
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
    public async Task A_crowd_that_has_had_less_of_the_cores_than_another_does_not_wait_for_as_long_as_it_has_had_them()
    {
        var line = new ThrottleQueue(cores: 1);
        IPAddress one = new([127, 0, 0, 1]), other = new([127, 0, 0, 2]);
        var next = new TaskCompletionSource<int>();
        int served = 0;

        line.Add(new Work(() => Thread.Sleep(200)), other, used: default);
        for (int i = 0; i < 400; i++)
        {
            line.Add(new Work(() =>
            {
                Thread.Sleep(2);

                // Called from here, since on a busy machine the crowd would go on before the test has woken up.
                if (++served == 200) line.Add(new Work(() => next.SetResult(served)), other, used: default);
            }), one, used: default);
        }

        Assert.InRange(await next.Task.WaitAsync(Patience), 200, 240);
    }

    [Fact]
    public async Task Whoever_calls_behind_a_crowd_of_another_address_does_not_wait_for_all_of_it()
    {
        var turns = new AddressTurns(cores: 2);
        var allAreThere = new TaskCompletionSource();
        int served = 0;
        for (int i = 0; i < 400; i++)
        {
            turns.Add(new IPAddress([127, 0, 0, 1]), new Work(() =>
            {
                allAreThere.Task.Wait(Patience);
                Thread.Sleep(2);
                Interlocked.Increment(ref served);
            }));
        }

        // Several, since one may happen to share the lane of the crowd.
        var first = new TaskCompletionSource<int>();
        for (byte other = 2; other < 10; other++)
            turns.Add(new IPAddress([127, 0, 0, other]), new Work(() => first.TrySetResult(served)));
        allAreThere.SetResult();
        Assert.InRange(await first.Task, 0, 200);
    }

    [Fact]
    public async Task What_a_call_does_after_a_pause_takes_its_turn_too()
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
