using System.Diagnostics;
using Tarnel.Logging;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Logging;

namespace Brassfold.Cinderlot.Lib;

/// <summary>Shows that the tables let a new player in, which no check of single rows can promise.</summary>
public static class TrialLogin
{
    /// <summary>Fails when no player and no first snapshot can be built from these tables.</summary>
    public static async Task RunAsync(IStuff stuff)
    {
        ILogger silence = LogManager.Dummy.GetLogger(nameof(TrialLogin));
        var player = new TrialPlayer();

        // Nobody is connected: the session answers us directly and holds back every push until it has.
        var context = new SessionCreationContextServer(
            player.Id, rpcSession: null!, silence, new UserLogger(silence), player, matchmakingProvider: null);
        try
        {
            await new ServerSession(context, stuff, new Random(1)).GetInitializePlayerData();
        }
        catch (Exception error)
        {
            throw new InvalidDataException($"With these tables no new player can log in: {error.Message} ({WhereFrom(error)})", error);
        }
    }

    // Some messages, such as "Sequence contains no elements", say nothing without it.
    private static string WhereFrom(Exception error) => new StackTrace(error).GetFrames()
        .Select(frame => frame.GetMethod()?.DeclaringType)
        .FirstOrDefault(type => type?.Assembly == typeof(TrialLogin).Assembly && type.Namespace != typeof(IStuff).Namespace)?.Name ?? "?";
}
