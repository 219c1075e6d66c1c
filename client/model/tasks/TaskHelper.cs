namespace Brassfold.Common.Model;

/// <summary>Waits until all tasks have completed, or until the first one fails or is cancelled.</summary>
public static class TaskHelper
{
    public static Task WhenAllFailFast(params Task[] tasks)
    {
        Check(tasks);
        return AwaitInCompletionOrder(tasks);
    }

    public static Task<TResult[]> WhenAllFailFast<TResult>(params Task<TResult>[] tasks)
    {
        Check(tasks);
        return Collect();

        async Task<TResult[]> Collect()
        {
            await AwaitInCompletionOrder(tasks);
            return await Task.WhenAll(tasks);
        }
    }

    private static async Task AwaitInCompletionOrder(Task[] tasks)
    {
        await foreach (Task ended in Task.WhenEach(tasks)) await ended;
    }

    private static void Check(Task?[] tasks)
    {
        ArgumentNullException.ThrowIfNull(tasks);
        if (tasks.Contains(null)) throw new ArgumentException("The tasks argument included a null value.", nameof(tasks));
    }
}
