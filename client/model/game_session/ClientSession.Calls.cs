namespace Brassfold.Cinderlot.Model.Client;

// This part contains the methods that send the calls defined in Calls. ExecuteAsync waits for the response. Send does
// not wait, but the server may react with a push.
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

    /// <summary>Requests the reward for a video, and increases the number of videos that the player has watched.</summary>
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
    /// Whether the client may send this message now. The server loads the player only when the client requests the player's data after a
    /// login. Until then, only analytics messages are allowed, and messages from the client's timers must be dropped.
    /// </summary>
    private bool MaySend(string method) => snapshotRequested || method == Calls.ZelkorAnalytics.Name;
}
