namespace Brassfold.Common.Model;

/// <summary>Hands the outcome of a task to plain callbacks on the caller's thread.</summary>
public static class TaskExtentions
{
    public static void ContinueWithCallbacks(this Task task, Action? onFinish) => task.ContinueWithCallbacks(onFinish, LogFailure);

    public static void ContinueWithCallbacks(this Task task, Action? onFinish, Action<Exception>? onException)
    {
        // At the moment the task ends, so that no push slips between an answer and its handler; but never inside this call.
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

    /// <summary>Applies an answer, and runs <paramref name="release"/> however the call or its handler has ended.</summary>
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

    /// <summary>To be awaited at once, on the main thread. When the game ends first, nobody is left there to look at the failure.</summary>
    public static T UntilTheGameEnds<T>(this T call) where T : Task
    {
        _ = call.ContinueWith(static ended => ended.Exception, TaskScheduler.Default);
        return call;
    }

    /// <summary>A lost connection is dealt with elsewhere; anything else is a fault of the handler.</summary>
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
