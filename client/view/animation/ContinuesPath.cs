namespace Brassfold.Common.View;

/// <summary>The result of a step. It determines how a <see cref="ContinuesPath"/> continues.</summary>
public enum Statuses
{
    /// <summary>The step is finished. The next step runs in the next update.</summary>
    Next,

    /// <summary>The step is finished. The next step runs immediately.</summary>
    NextImmediately,

    /// <summary>The step runs again in the next update, and its time restarts at 0.</summary>
    Loop,

    /// <summary>The step has failed. All remaining steps are removed.</summary>
    Error,

    /// <summary>The step runs again in the next update.</summary>
    Wait,
}

public delegate Statuses DContinueActionWithPath(ContinuesPath path);

public delegate Statuses DContinueAction();

public delegate void DContinueVoidAction();

public delegate void DContinuesPathEvent(ContinuesPath path);

/// <summary>A sequence of steps, such as the parts of an animation. Each call of <see cref="Update"/> runs the current step.</summary>
public class ContinuesPath
{
    private readonly List<DContinueActionWithPath> actions = [];
    private double switchTime;

    public event DContinuesPathEvent? OnNext;

    public event DContinuesPathEvent? OnSuccess;

    public event DContinuesPathEvent? OnFinish;

    public event DContinuesPathEvent? OnError;

    public int Count => actions.Count;

    /// <summary>Seconds of game time since the current step began.</summary>
    public virtual float DeltaF => (float)(Time.Now - switchTime);

    public ContinuesPath Add(DContinueActionWithPath? step)
    {
        UpdateSwitchTime();
        if (step is not null) actions.Add(step);
        return this;
    }

    public ContinuesPath Add(DContinueAction? step) => Add(step is null ? null : _ => step());

    /// <summary>Adds a step that runs once.</summary>
    public ContinuesPath Add(DContinueVoidAction? step)
    {
        if (step is null) return this;

        actions.Add(_ =>
        {
            step();
            return Statuses.Next;
        });
        return this;
    }

    public ContinuesPath Add(IEnumerable<DContinueActionWithPath>? steps) => (steps ?? []).Aggregate(this, (path, step) => path.Add(step));

    public ContinuesPath Add(IEnumerable<DContinueAction>? steps) => (steps ?? []).Aggregate(this, (path, step) => path.Add(step));

    /// <summary>
    /// Adds a step that lasts <paramref name="duration"/> seconds. In each frame, <paramref name="action"/> receives the progress between
    /// 0 and 1. The last value is exactly 1.
    /// </summary>
    public ContinuesPath Add(float duration, Action<float>? action) => Add(path => Show(path.DeltaF, duration, action));

    /// <summary>
    /// Adds a short animation as a step. In each frame, <paramref name="action"/> receives the progress, from 0 to 1. On slow computers,
    /// the progress grows by at most a third per frame, so that the animation remains visible.
    /// </summary>
    public ContinuesPath AddInSight(float duration, Action<float>? action)
    {
        float last = 0, skipped = 0;
        return Add(path =>
        {
            skipped += Math.Max(0, path.DeltaF - last - duration / 3);
            last = path.DeltaF;
            return Show(last - skipped, duration, action);
        });
    }

    public ContinuesPath Wait(float time) => Add(_ => WaitPr(time));

    public Statuses WaitPr(float time) => DeltaF < time ? Statuses.Wait : Statuses.Next;

    public ContinuesPath InsertFirst(DContinueActionWithPath step)
    {
        actions.Insert(0, step);
        return this;
    }

    public ContinuesPath InsertFirst(DContinueAction step)
    {
        UpdateSwitchTime();
        return InsertFirst(_ => step());
    }

    public ContinuesPath Next()
    {
        if (Count == 0) return this;

        actions.RemoveAt(0);
        OnNextInternal();
        return this;
    }

    public ContinuesPath Stop()
    {
        if (Count == 0) return this;

        Clear();
        OnFinish?.Invoke(this);
        return this;
    }

    public void Clear() => actions.Clear();

    public void Update()
    {
        if (Count == 0) return;

        Statuses status;
        do status = RunHead();
        while (status == Statuses.NextImmediately && Count > 0);

        if (Count == 0) OnFinish?.Invoke(this);
        if (Count == 0 && status != Statuses.Error) OnSuccess?.Invoke(this);
    }

    protected virtual void UpdateSwitchTime()
    {
        if (Count == 0) switchTime = Time.Now;
    }

    protected virtual void OnNextInternal()
    {
        if (Count == 0) return;

        switchTime = Time.Now;
        OnNext?.Invoke(this);
    }

    private static Statuses Show(float passed, float duration, Action<float>? action)
    {
        action?.Invoke(passed < duration ? passed / duration : 1);
        return passed < duration ? Statuses.Wait : Statuses.Next;
    }

    private Statuses RunHead()
    {
        Statuses status = actions[0](this);
        switch (status)
        {
            case Statuses.Next or Statuses.NextImmediately:
                Next();
                break;
            case Statuses.Loop:
                OnNextInternal();
                break;
            case Statuses.Error:
                Clear();
                OnError?.Invoke(this);
                break;
        }

        return status;
    }
}
