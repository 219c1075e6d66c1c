namespace Brassfold.Common.Model;

/// <summary>Passes the result of a task to callbacks on the thread of the caller.</summary>
public static class TaskExtentions
{
    public static void ContinueWithCallbacks(this Task task, Action? onFinish) => task.ContinueWithCallbacks(onFinish, LogFailure);

    public static void ContinueWithCallbacks(this Task task, Action? onFinish, Action<Exception>? onException)
    {
        // A running task calls the callback as soon as it completes, so that no server message is handled between a response and its
        // callback. If the task is already complete, the callback is queued, so that it never runs inside this method.
        TaskContinuationOptions timing = task.IsCompleted ? TaskContinuationOptions.None : TaskContinuationOptions.ExecuteSynchronously;
        task.ContinueWith(
            ended => Report(ended, onFinish, onException),
            CancellationToken.None,
            timing | TaskContinuationOptions.HideScheduler,
            TaskScheduler.FromCurrentSynchronizationContext());
    }

    public static void ContinueWithCallbacks<T>(this Task<T> task, Action<T>? onFinish) => task.ContinueWithCallbacks(onFinish, LogFailure);

    public static void ContinueWithCallbacks<T>(this Task<T> task, Action<T>? onFinish, Action<Exception>? onException) =>
        task.ContinueWithCallbacks(() => onFinish?.Invoke(task.Result), onException);

    /// <summary>
    /// Passes the response to <paramref name="apply"/>. Then calls <paramref name="release"/>, even if the request or <paramref
    /// name="apply"/> failed.
    /// </summary>
    public static void ApplyThenRelease<T>(this Task<T> task, Action release, Action<T> apply) => task.ContinueWithCallbacks(
        answer =>
        {
            apply(answer);
            release();
        },
        failure =>
        {
            release();
            LogFailure(failure);
        });

    /// <summary>
    /// Marks a failure of the call as observed. The caller awaits the call on the main thread, but if the game ends first, the caller never
    /// sees the failure. The runtime would then report an unobserved exception.
    /// </summary>
    public static T WithObservedFailure<T>(this T call) where T : Task
    {
        _ = call.ContinueWith(static ended => ended.Exception, TaskScheduler.Default);
        return call;
    }

    /// <summary>
    /// Logs an exception of a task or of its callback. Failed calls to the server and cancelled tasks are only logged as information.
    /// </summary>
    private static void LogFailure(Exception failure)
    {
        if (failure is ExecutionInterruptException or TaskCanceledException) Log.Info(failure.ToString());
        else Log.Exception(failure);
    }

    private static void Report(Task ended, Action? onFinish, Action<Exception>? onException)
    {
        try
        {
            if (ended.IsCompletedSuccessfully) onFinish?.Invoke();
            else if (ended.Exception is null) onException?.Invoke(new TaskCanceledException(ended));
            else foreach (Exception failure in ended.Exception.Flatten().InnerExceptions) onException?.Invoke(failure);
        }
        catch (Exception failure) when (onException is not null)
        {
            onException(failure);
        }
    }
}
