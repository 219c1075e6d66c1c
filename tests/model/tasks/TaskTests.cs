namespace Cinderlot.Client.Model.Tests.Tasks;

public sealed class TaskTests
{
    private static readonly Task<int> Never = new TaskCompletionSource<int>().Task;

    [Fact]
    public async Task Waiting_for_several_tasks_ends_when_the_first_one_fails_or_is_cancelled()
    {
        await Assert.ThrowsAsync<TimeoutException>(() => TaskHelper.WhenAllFailFast(Never, Task.FromException(new TimeoutException())));
        await Assert.ThrowsAsync<TaskCanceledException>(() => TaskHelper.WhenAllFailFast(Never, Task.FromCanceled<int>(new(true))));
    }

    [Fact]
    public async Task The_results_of_several_tasks_are_in_the_order_of_the_tasks()
    {
        var slow = new TaskCompletionSource<int>();
        Task<int[]> all = TaskHelper.WhenAllFailFast(slow.Task, Task.FromResult(2));

        slow.SetResult(1);

        int[] results = await all;
        Assert.Equal([1, 2], results);
    }

    [Fact]
    public void The_callback_of_a_task_runs_in_the_next_frame_and_each_exception_is_reported_once()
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
