using System.Diagnostics;

namespace Cinderlot.Engine;

/// <summary>
/// Runs frames without a window. The calling code must be synchronous: if it used await, it would wait for a frame that it must run itself.
/// </summary>
public static class HeadlessRun
{
    private const double FrameLength = 1 / 60.0;

    public static void RunFrames(this Stage stage, int count = 1)
    {
        for (int i = 0; i < count; i++) stage.Step(FrameLength);
    }

    /// <summary>Simulates a number of seconds at 60 frames per second, as fast as possible.</summary>
    public static void RunFor(this Stage stage, double seconds) => stage.RunFrames((int)Math.Ceiling(seconds / FrameLength));

    /// <summary>Runs frames until the condition is true. Between the frames, other threads can run.</summary>
    public static void RunUntil(this Stage stage, Func<bool> condition, double realSeconds = 60)
    {
        long start = Stopwatch.GetTimestamp();
        while (!condition())
        {
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > realSeconds)
                throw new TimeoutException($"The condition was not true within {realSeconds} s");

            stage.Step(FrameLength);
            stage.MainThread.WaitForWork(TimeSpan.FromMilliseconds(1));
        }
    }

    /// <summary>Runs frames until the task has completed. Throws its exception, if any.</summary>
    public static void RunUntil(this Stage stage, Task task)
    {
        stage.RunUntil(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    public static T RunUntil<T>(this Stage stage, Task<T> task)
    {
        stage.RunUntil((Task)task);
        return task.Result;
    }
}
