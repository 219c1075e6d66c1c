namespace Tarnel.Util;

/// <summary>Waits for tasks with a timeout. After a timeout, the task itself continues, and its result is ignored.</summary>
public static class TaskExtensions
{
    public static TimeoutException GetTimeoutException() => new("Operation timed out");

    /// <summary>Waits for a task. With -1, there is no timeout.</summary>
    public static async Task TimeoutAfter(
        this Task task, int millisecondsTimeout, CancellationToken cancellationToken = default, TimeProvider? time = null)
    {
        Task wait = task.WaitAsync(TimeSpan.FromMilliseconds(millisecondsTimeout), time ?? TimeProvider.System, cancellationToken);
        await wait.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

        if (!task.IsCompleted)
        {
            // Reads the exception of the task, so that .NET does not report it as unobserved.
            _ = task.ContinueWith(static late => late.Exception, TaskScheduler.Default);
            throw wait.IsCanceled ? new OperationCanceledException("Operation cancelled", cancellationToken) : GetTimeoutException();
        }
        await task.ConfigureAwait(false);
    }

    /// <summary>Waits for a task and returns its result. With -1, there is no timeout.</summary>
    public static async Task<T> TimeoutAfter<T>(
        this Task<T> task, int millisecondsTimeout, CancellationToken cancellationToken = default, TimeProvider? time = null)
    {
        await ((Task)task).TimeoutAfter(millisecondsTimeout, cancellationToken, time).ConfigureAwait(false);
        return task.Result;
    }

    /// <summary>Copies the result of a completed task to <paramref name="proxy"/>, unless that is already completed.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public static void MarshalTaskResults<T>(Task source, TaskCompletionSource<T> proxy)
    {
        if (!source.IsCompleted) throw new InvalidOperationException($"Task has invalid status for marshaling: {source.Status}");

        if (source.IsCanceled) proxy.TrySetCanceled();
        else if (source.Exception is { } errors) proxy.TrySetException(errors.InnerExceptions is [var only] ? only : errors);
        else proxy.TrySetResult(source is Task<T> typed ? typed.Result : default!);
    }

    /// <summary>Completes a task with an error. If nothing waits for the task, .NET does not report the error as unobserved.</summary>
    internal static void TryFail(this TaskCompletionSource completion, Exception error)
    {
        if (completion.TrySetException(error)) _ = completion.Task.Exception;
    }
}
