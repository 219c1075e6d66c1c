namespace Brassfold.Cinderlot.Model.Client;

// Calls and messages with the types that are defined in their list. A message gets no response, but a push may follow.
public sealed partial class ClientSession
{
    private Task ExecuteAsync(Call<Nothing, Nothing> call) => ExecuteAsync(call.Name);

    private Task<TResult> ExecuteAsync<TResult>(Call<Nothing, TResult> call) => ExecuteAsync<TResult>(call.Name);

    private Task<TResult> ExecuteAsync<TArgument, TResult>(Call<TArgument, TResult> call, TArgument argument) =>
        ExecuteAsync<TArgument, TResult>(call.Name, argument);

    private void Send(Call<Nothing, Nothing> call)
    {
        if (MaySend(call.Name)) Send(call.Name);
    }

    private void Send<TArgument>(Call<TArgument, Nothing> call, TArgument argument)
    {
        if (MaySend(call.Name)) Send(call.Name, argument);
    }

    /// <summary>Requests the reward for a video, and counts the video.</summary>
    private void SendForAds(Call<Nothing, Nothing> call)
    {
        Models.VantorelleEventHandler.IncrementAdWatchCounter();
        Send(call);
    }

    /// <inheritdoc cref="SendForAds(Call{Nothing, Nothing})"/>
    private void SendForAds<TArgument>(Call<TArgument, Nothing> call, TArgument argument)
    {
        Models.VantorelleEventHandler.IncrementAdWatchCounter();
        Send(call, argument);
    }

    /// <summary>
    /// Whether the server can handle the message. It has no player before the snapshot was requested, but timers that have ended in the
    /// meantime may already send messages.
    /// </summary>
    private bool MaySend(string method) => snapshotRequested || method == Calls.ZelkorAnalytics.Name;
}
