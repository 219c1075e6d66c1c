namespace Cinderlot.Client.Model.Tests.Tasks;

public sealed class TaskTests
{
    private static readonly Task<int> Never = new TaskCompletionSource<int>().Task;

    [Fact]
    public async Task Waiting_ends_at_the_first_failure_or_cancellation()
    {
        await Assert.ThrowsAsync<TimeoutException>(() => TaskHelper.WhenAllFailFast(Never, Task.FromException(new TimeoutException())));
        await Assert.ThrowsAsync<TaskCanceledException>(() => TaskHelper.WhenAllFailFast(Never, Task.FromCanceled<int>(new(true))));
    }

    [Fact]
    public async Task Results_keep_the_order_of_their_tasks()
    {
        var slow = new TaskCompletionSource<int>();
        Task<int[]> all = TaskHelper.WhenAllFailFast(slow.Task, Task.FromResult(2));

        slow.SetResult(1);

        int[] results = await all;
        Assert.Equal([1, 2], results);
    }

    [Fact]
    public void Callbacks_run_in_the_next_frame_and_each_failure_is_reported_once()
    {
        using var stage = new Stage();
        stage.Start();
        List<Type> failures = [];
        void Report(Exception failure) => failures.Add(failure.GetType());

        Task.FromResult(1).ContinueWithCallbacks(_ => throw new FormatException(), Report);
        Task.FromException(new AggregateException(new TimeoutException(), new IOException())).ContinueWithCallbacks(null, Report);
        Task.FromCanceled(new(true)).ContinueWithCallbacks(null, Report);
        Assert.Empty(failures);
        stage.RunFrames();

        Assert.Equal([typeof(FormatException), typeof(TimeoutException), typeof(IOException), typeof(TaskCanceledException)], failures);
    }
}
