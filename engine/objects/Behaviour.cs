using System.Collections;

namespace Cinderlot.Engine;

/// <summary>A component that the stage calls when it is created, shown, started, hidden or destroyed, and in each frame.</summary>
public abstract class Behaviour : Component
{
    private bool created;
    private bool started;

    public bool Enabled
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Owner is null) return;

            Owner.MarkChanged();
            Refresh();
        }
    } = true;

    public bool ActiveAndEnabled => Enabled && !IsDestroyed && Owner.ActiveInHierarchy;

    internal bool IsShown { get; private set; }
    internal bool IsInjected { get; set; }
    internal bool IsRegistered { get; set; }
    internal bool IsRunning => IsShown && started;

    /// <summary>
    /// Starts a coroutine. It runs immediately until it waits for the first time, and then frame by frame while the object stays active.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps) => Stage.Routines.Start(this, steps);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    /// <summary>Called once, when the behaviour is on an active object for the first time.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Called each time the behaviour becomes active and enabled. The first call comes before <see cref="OnStarted"/>.</summary>
    protected virtual void OnShown() { }

    /// <summary>Called once, after the first <see cref="OnShown"/> and before calls such as <see cref="OnFrame"/>.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnFixedStep() { }

    protected virtual void OnFrame() { }

    protected virtual void OnLateFrame() { }

    protected virtual void OnPauseChanged(bool paused) { }

    protected virtual void OnHidden() { }

    /// <summary>Called once when the behaviour is destroyed, if it was created or injected before.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>Called instead of <see cref="OnDestroyed"/> if the behaviour was neither created nor injected.</summary>
    protected virtual void OnDiscarded() { }

    /// <summary>
    /// Calls <see cref="OnCreated"/>, <see cref="OnShown"/> or <see cref="OnHidden"/> if the behaviour has become active or inactive since
    /// the last call.
    /// </summary>
    internal void Refresh()
    {
        if (Owner.IsDormant || IsDestroyed) return;
        if (!created && Owner.ActiveInHierarchy)
        {
            created = true;
            Call(Callback.Created);
        }

        if (IsShown == ActiveAndEnabled) return;
        IsShown = !IsShown;
        if (IsShown) Stage.Behaviours.Register(this);
        Call(IsShown ? Callback.Shown : Callback.Hidden);
    }

    internal void StartIfShown()
    {
        if (started || !IsShown) return;
        started = true;
        Call(Callback.Started);
    }

    internal override void End()
    {
        if (IsDestroyed) return;
        base.End();
        if (IsShown)
        {
            IsShown = false;
            Call(Callback.Hidden);
        }

        Call(created || IsInjected ? Callback.Destroyed : Callback.Discarded);
    }

    internal void Call(Callback callback)
    {
        try
        {
            switch (callback)
            {
                case Callback.Created: OnCreated(); break;
                case Callback.Shown: OnShown(); break;
                case Callback.Started: OnStarted(); break;
                case Callback.FixedStep: OnFixedStep(); break;
                case Callback.Frame: OnFrame(); break;
                case Callback.LateFrame: OnLateFrame(); break;
                case Callback.Paused: OnPauseChanged(true); break;
                case Callback.Resumed: OnPauseChanged(false); break;
                case Callback.Hidden: OnHidden(); break;
                case Callback.Destroyed: OnDestroyed(); break;
                case Callback.Discarded: OnDiscarded(); break;
                case Callback.Animate: ((IAnimated)this).Animate(Stage.Clock); break;
            }
        }
        catch (Exception failure)
        {
            // An error in one view must not stop the frame for all others.
            Stage.Logger.Exception(failure, this);
        }
    }
}

/// <summary>The methods of a behaviour that the stage can call.</summary>
internal enum Callback
{
    Created,
    Shown,
    Started,
    FixedStep,
    Frame,
    Animate,
    LateFrame,
    Paused,
    Resumed,
    Hidden,
    Destroyed,
    Discarded,
}

/// <summary>An engine component that changes objects after all views have run their frame.</summary>
internal interface IAnimated
{
    void Animate(FrameClock clock);
}
