namespace Brassfold.Cinderlot.Model.Client;

// Calls with the types that their list gives them. What is sent has no answer, though a push may follow.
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

    /// <summary>Asks for what a video has earned, and counts the video.</summary>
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

    /// <summary>Timers that ran out while offline report at once, but the server knows no player until it is asked for him.</summary>
    private bool MaySend(string method) => snapshotRequested || method == Calls.ZelkorAnalytics.Name;
}
