namespace Tarnel.Util;

/// <summary>Puts a timeout on the wait for a task; the task itself runs on, and its late outcome is ignored.</summary>
public static class TaskExtensions
{
    public static TimeoutException GetTimeoutException() => new("Operation timed out");

    /// <summary>A time-out of -1 means none.</summary>
    public static async Task TimeoutAfter(
        this Task task, int millisecondsTimeout, CancellationToken cancellationToken = default, TimeProvider? time = null)
    {
        Task wait = task.WaitAsync(TimeSpan.FromMilliseconds(millisecondsTimeout), time ?? TimeProvider.System, cancellationToken);
        await wait.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

        if (!task.IsCompleted)
        {
            // Its late failure is of no interest, and must not be reported as unobserved.
            _ = task.ContinueWith(static late => late.Exception, TaskScheduler.Default);
            throw wait.IsCanceled ? new OperationCanceledException("Operation cancelled", cancellationToken) : GetTimeoutException();
        }
        await task.ConfigureAwait(false);
    }

    /// <summary>A time-out of -1 means none.</summary>
    public static async Task<T> TimeoutAfter<T>(
        this Task<T> task, int millisecondsTimeout, CancellationToken cancellationToken = default, TimeProvider? time = null)
    {
        await ((Task)task).TimeoutAfter(millisecondsTimeout, cancellationToken, time).ConfigureAwait(false);
        return task.Result;
    }

    /// <summary>Copies the outcome of a finished task, unless the proxy has one already.</summary>
    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public static void MarshalTaskResults<T>(Task source, TaskCompletionSource<T> proxy)
    {
        if (!source.IsCompleted) throw new InvalidOperationException($"Task has invalid status for marshaling: {source.Status}");

        if (source.IsCanceled) proxy.TrySetCanceled();
        else if (source.Exception is { } errors) proxy.TrySetException(errors.InnerExceptions is [var only] ? only : errors);
        else proxy.TrySetResult(source is Task<T> typed ? typed.Result : default!);
    }

    /// <summary>Fails a completion that may have no waiter, without the runtime reporting an unobserved error later.</summary>
    internal static void TryFail(this TaskCompletionSource completion, Exception error)
    {
        if (completion.TrySetException(error)) _ = completion.Task.Exception;
    }
}
