using Microsoft.Extensions.Time.Testing;
using Tarnel.Util;
using Tarnel.Util.Polling;
using Tarnel.Util.Pooling;
using Tarnel.Util.Pooling.Objects;

namespace Tarnel.Tests;

public class UtilityTests
{
    [Fact]
    public async Task Waiting_for_a_task_ends_at_the_time_limit_or_when_the_wait_is_cancelled()
    {
        var time = new FakeTimeProvider();
        using var cancel = new CancellationTokenSource();
        var slow = new TaskCompletionSource<int>();
        Task timed = slow.Task.TimeoutAfter(100, default, time);
        Task cancelled = slow.Task.TimeoutAfter(200, cancel.Token, time);
        Task patient = slow.Task.TimeoutAfter(-1, default, time);

        time.Advance(TimeSpan.FromMilliseconds(100));
        cancel.Cancel();
        Assert.Equal("Operation timed out", (await Assert.ThrowsAsync<TimeoutException>(() => timed)).Message);
        Assert.Equal("Operation cancelled", (await Assert.ThrowsAsync<OperationCanceledException>(() => cancelled)).Message);

        slow.SetException(new FormatException());
        await Assert.ThrowsAsync<FormatException>(() => patient);
        Assert.Equal(5, await Task.FromResult(5).TimeoutAfter(0, cancel.Token, time));
    }

    [Fact]
    public void A_stream_never_contains_old_data_of_its_pooled_array()
    {
        MemoryManager.Shared.GetStream(Enumerable.Repeat((byte)0xAA, 1000).ToArray()).Dispose();
        using PooledMemoryStream stream = MemoryManager.Shared.GetStream();
        stream.SetLength(2);
        stream.Position = 4;
        stream.WriteByte(7);
        Assert.Equal([0, 0, 0, 0, 7], stream.Content.ToArray());
    }

    [Fact]
    public void A_stream_from_the_memory_manager_has_the_given_id_and_the_given_content()
    {
        var id = Guid.NewGuid();
        foreach (IMemoryManager memory in (IMemoryManager[])[MemoryManager.Shared, new CountingMemory()])
        {
            using PooledMemoryStream stream = memory.GetStream(new byte[] { 1, 2 }, id);
            Assert.Equal((id, 1, 2, -1), (stream.Guid, stream.ReadByte(), stream.ReadByte(), stream.ReadByte()));
        }
    }

    [Fact]
    public void An_object_pool_does_not_notify_a_returned_object_if_the_pool_is_full()
    {
        var pool = new ObjectPool(maxObjectsByType: 1);
        Tracked kept = pool.Pop<Tracked>();
        Tracked dropped = pool.Pop<Tracked>();
        pool.Return([kept, dropped]);

        ObjectHolder<Tracked> holder = pool.PopWithHolder(() => new Tracked());
        Assert.Same(kept, holder.Object);
        holder.Dispose();

        Assert.Throws<ObjectDisposedException>(() => holder.Dispose());
        Assert.Equal(["returned", "taken", "returned"], kept.Events);
        Assert.Empty(dropped.Events);
        Assert.Equal(1, pool.GetStatsByType()[typeof(Tracked)]);
    }

    [Fact]
    public void A_disposed_pool_also_disposes_the_objects_in_it()
    {
        List<Tracked> made = [];
        var pool = new GenericPool<Tracked>(() => { made.Add(new Tracked()); return made[^1]; }, initialCount: 2, maxCount: 2);
        pool.Return(new Tracked());
        Assert.Same(made[1], pool.Pop());

        pool.Dispose();
        Assert.Equal(["disposed"], made[0].Events);
        Assert.Throws<ObjectDisposedException>(pool.Pop);
        Assert.Equal("There is no more items", Assert.Throws<InvalidOperationException>(new GenericPool<Tracked>().Pop).Message);
    }

    [Fact]
    public void A_poller_cannot_be_polled_manually_while_it_runs_on_its_own_thread()
    {
        int passes = 0;
        var poller = new Poller(1, () => Interlocked.Increment(ref passes));
        poller.StartPolling();
        Assert.Throws<InvalidOperationException>(poller.StartPolling);
        Assert.Throws<InvalidOperationException>(poller.PollEvents);

        poller.StopPolling(wait: true);
        int byThread = passes;
        poller.PollEvents();
        Assert.True(byThread > 0);
        Assert.Equal(byThread + 1, passes);
    }

    [Theory]
    [InlineData("TRUE", true, null)]
    [InlineData("yes", false, "isn't bool")]
    [InlineData(null, false, "not set")]
    public void A_boolean_environment_variable_must_be_true_or_false(string? value, bool expected, string? problem)
    {
        const string name = "TARNEL_TEST_SWITCH";
        Environment.SetEnvironmentVariable(name, value);
        Assert.Equal(expected, EnvironmentVariables.GetEnvironmentVariableBool(name, defaultValue: false));

        Exception? error = Record.Exception(() => EnvironmentVariables.GetEnvironmentVariableBoolOrFail(name));
        Assert.Equal(problem is null ? null : $"Environment variable {name} {problem}", error?.Message);
    }

    private sealed class Tracked : IPoolObject, IDisposable
    {
        public List<string> Events { get; } = [];

        public void OnTookFromPool() => Events.Add("taken");
        public void OnReturnToPool() => Events.Add("returned");
        public void Dispose() => Events.Add("disposed");
    }
}
