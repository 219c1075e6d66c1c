namespace Brassfold.Common.Model.Connection;

public static class ConnectionExceptionHolderExtensions
{
    /// <summary>Ends play after the failure of a call that the screen had already acted on: only a reload sets things right.</summary>
    public static void LoseConnection(this IConnectionExceptionHolder holder, Exception failure, IStateMachine places)
    {
        // A call that was cut short says less than the close that cut it, which the holder has already.
        if (failure is not ExecutionInterruptException) Log.Exception(holder.UpdateException(failure));

        // A reload that has begun since must not be thrown out by what is left of the connection before it.
        if (places.CurrentState is not (IConnectionLostState or IGameLoadState))
            places.Event(DefaultState.ConnectionLost, requireTransition: false);
    }
}
