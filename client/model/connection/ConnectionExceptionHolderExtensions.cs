namespace Brassfold.Common.Model.Connection;

public static class ConnectionExceptionHolderExtensions
{
    /// <summary>
    /// Handles the failure of a call whose expected result the UI has already shown: opens the window for a lost connection, because only a
    /// reload restores the correct state.
    /// </summary>
    public static void LoseConnection(this IConnectionExceptionHolder holder, Exception failure, IStateMachine places)
    {
        // If the call was interrupted by the end of the connection, the exception holder already contains the reason.
        if (failure is not ExecutionInterruptException) Log.Exception(holder.UpdateException(failure));

        // If the game is already reloading, errors of the old connection must not interrupt this.
        if (places.CurrentState is not (IConnectionLostState or IGameLoadState))
            places.Event(DefaultState.ConnectionLost, requireTransition: false);
    }
}
