namespace Brassfold.Common.Model.Connection;

public static class ConnectionExceptionHolderExtensions
{
    /// <summary>
    /// Opens the window for a lost connection after a call has failed. Used if the game has already continued as if the call had succeeded,
    /// because only a reload then restores the correct state.
    /// </summary>
    public static void LoseConnection(this IConnectionExceptionHolder holder, Exception failure, IStateMachine places)
    {
        // If the call was interrupted by the end of the connection, the connection manager stores the reason, if there is one.
        if (failure is not ExecutionInterruptException) Log.Exception(holder.UpdateException(failure));

        // If the game is already reloading, errors of the old connection must not interrupt this.
        if (places.CurrentState is not (IConnectionLostState or IGameLoadState))
            places.Event(DefaultState.ConnectionLost, requireTransition: false);
    }
}
