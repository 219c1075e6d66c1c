namespace Brassfold.Common.Model.Fsm;

/// <summary>Marks the main states during which the loading screen is visible.</summary>
public interface ILoadingState : IState;

/// <summary>
/// Marks the town, the map and the battle. When the player reaches one of them, the game has started successfully.
/// </summary>
public interface ILaunchSuccedState : IState;

/// <summary>Marks the nested states that show the player why the game could not be started.</summary>
public interface ILaunchFailedState : IState;
