namespace Brassfold.Common.Model.Fsm;

/// <summary>Marks the places over which the loading screen shows.</summary>
public interface ILoadingState : IState;

/// <summary>Marks the places in which a launch has reached the game.</summary>
public interface ILaunchSuccedState : IState;

/// <summary>Marks the windows in which a launch has come to nothing.</summary>
public interface ILaunchFailedState : IState;
