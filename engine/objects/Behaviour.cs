using System.Collections;

namespace Cinderlot.Engine;

/// <summary>A component that the stage calls back: when it is created, shown, started, each frame, hidden and destroyed.</summary>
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

            Owner.NoteChange();
            Refresh();
        }
    } = true;

    public bool ActiveAndEnabled => Enabled && !IsGone && Owner.ActiveInHierarchy;

    internal bool IsShown { get; private set; }
    internal bool IsInjected { get; set; }
    internal bool IsEnrolled { get; set; }
    internal bool IsRunning => IsShown && started;

    /// <summary>Runs the steps up to their first wait at once, and the rest frame by frame while the object stays active.</summary>
    public Routine StartRoutine(IEnumerator steps) => Stage.Routines.Start(this, steps);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    /// <summary>Once, when the object first becomes active in the hierarchy.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Each time the behaviour becomes active and enabled; the first time before <see cref="OnStarted"/>.</summary>
    protected virtual void OnShown() { }

    /// <summary>Once, before the first frame in which the behaviour is active and enabled.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnFixedStep() { }

    protected virtual void OnFrame() { }

    protected virtual void OnLateFrame() { }

    protected virtual void OnPauseChanged(bool paused) { }

    protected virtual void OnHidden() { }

    /// <summary>Once, for a behaviour that was created or injected.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>In place of <see cref="OnDestroyed"/>, for a behaviour whose object was never active.</summary>
    protected virtual void OnDiscarded() { }

    /// <summary>Makes the calls that the object's present state asks for.</summary>
    internal void Refresh()
    {
        if (Owner.IsDormant || IsGone) return;
        if (!created && Owner.ActiveInHierarchy)
        {
            created = true;
            Call(Callback.Created);
        }

        if (IsShown == ActiveAndEnabled) return;
        IsShown = !IsShown;
        if (IsShown) Stage.Behaviours.Enrol(this);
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
        if (IsGone) return;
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
            // One broken view must not stop the frame of all the others.
            Stage.Logger.Exception(failure, this);
        }
    }
}

/// <summary>The calls that a behaviour can get.</summary>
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

/// <summary>A behaviour of the engine that moves things after all views have had their frame.</summary>
internal interface IAnimated
{
    void Animate(FrameClock clock);
}
