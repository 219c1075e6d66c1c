namespace Brassfold.Common.Model.Connection;

public static class ConnectionExceptionHolderExtensions
{
    /// <summary>
    /// Opens the window for a lost connection after a call has failed. Used for the start of a battle or a forecast, because the game could
    /// otherwise keep waiting for the response.
    /// </summary>
    public static void LoseConnection(this IConnectionExceptionHolder holder, Exception failure, IStateMachine places)
    {
        // If the call was interrupted by the end of the connection, the connection manager stores the reason, if there is one.
        if (failure is not ExecutionInterruptException) Log.Exception(holder.UpdateException(failure));

        // If this window is already open or the game is loading, errors of the old connection must not interrupt this.
        if (places.CurrentState is not (IConnectionLostState or IGameLoadState))
            places.Event(DefaultState.ConnectionLost, requireTransition: false);
    }
}
