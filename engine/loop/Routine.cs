using System.Collections;

namespace Cinderlot.Engine;

/// <summary>A pause in seconds of game time, which a coroutine returns to wait for this time.</summary>
public sealed record WaitSeconds(float Seconds);

/// <summary>
/// A coroutine that runs over several frames. It can return null to wait for the next frame, a time to wait, a task, or another enumerator.
/// </summary>
public sealed class Routine
{
    private readonly Behaviour host;
    private readonly Stack<IEnumerator> running = new();
    private long lastFrame = -1;
    private double resumeAt;
    private Task? awaited;

    internal Routine(Behaviour host, IEnumerator steps)
    {
        this.host = host;
        running.Push(steps);
    }

    public bool IsDone { get; private set; }

    public void Stop() => IsDone = true;

    internal void Resume(FrameClock clock)
    {
        if (host.IsDestroyed || !host.Owner.ActiveInHierarchy) Stop();
        if (IsDone || clock.Frame == lastFrame || clock.Now < resumeAt || awaited is { IsCompleted: false }) return;

        lastFrame = clock.Frame;
        try
        {
            RunToNextWait(clock);
        }
        catch (Exception failure)
        {
            Stop();
            Log.Exception(failure, host);
        }
    }

    private void RunToNextWait(FrameClock clock)
    {
        while (!IsDone && running.TryPeek(out IEnumerator? steps))
        {
            if (!steps.MoveNext())
            {
                running.Pop();
            }
            else if (steps.Current is IEnumerator inner)
            {
                running.Push(inner);
            }
            else
            {
                awaited = steps.Current as Task;
                if (steps.Current is WaitSeconds pause) resumeAt = clock.Now + pause.Seconds;
                return;
            }
        }

        Stop();
    }
}

/// <summary>Runs the active coroutines of a stage.</summary>
internal sealed class RoutineSchedule(FrameClock clock)
{
    private readonly List<Routine> routines = [];

    public Routine Start(Behaviour host, IEnumerator steps)
    {
        var routine = new Routine(host, steps);
        routines.Add(routine);
        routine.Resume(clock);
        return routine;
    }

    public void Run()
    {
        for (int i = 0; i < routines.Count; i++) routines[i].Resume(clock);
        routines.RemoveAll(static routine => routine.IsDone);
    }
}
