namespace Brassfold.Common.Model.Fsm;

/// <summary>A window inside a place.</summary>
public interface INestedState : IState
{
    int Layer { get; }
}

/// <summary>A state without a window: it waits or leads on, and the screen stays as it was.</summary>
public interface IStepState : INestedState;

/// <summary>A state at which the nested machine may start.</summary>
public interface IEntryState : INestedState;

/// <summary>A state that stops the nested machine and tells the main one.</summary>
public interface IExitState : INestedState
{
    EventArgs ExitEvent { get; }
}
