using System.Diagnostics;
using Tarnel.Logging;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Logging;

namespace Brassfold.Cinderlot.Lib;

/// <summary>
/// Tests whether a new player can log in with the given tables. This finds errors that the checks of individual rows cannot find.
/// </summary>
public static class TestLogin
{
    /// <summary>Throws an exception if the tables do not allow a new player to log in.</summary>
    public static async Task RunAsync(IStuff stuff)
    {
        ILogger logger = LogManager.Dummy.GetLogger(nameof(TestLogin));
        var player = new TestLoginPlayer();

        // The test has no client and therefore no connection. The session needs none, because it sends no pushes before the login is
        // complete.
        var context = new SessionCreationContextServer(
            player.Id, rpcSession: null!, logger, new UserLogger(logger), player, matchmakingProvider: null);
        try
        {
            await new ServerSession(context, stuff, new Random(1)).GetInitializePlayerData();
        }
        catch (Exception error)
        {
            throw new InvalidDataException($"With these tables no new player can log in: {error.Message} ({GetLocation(error)})", error);
        }
    }

    // Returns the name of the class in which the error occurred, or of a class that called it. Some messages, such as "Sequence contains no
    // elements", are useless without this name.
    private static string GetLocation(Exception error) => new StackTrace(error).GetFrames()
        .Select(frame => frame.GetMethod()?.DeclaringType)
        .FirstOrDefault(type => type?.Assembly == typeof(TestLogin).Assembly && type.Namespace != typeof(IStuff).Namespace)?.Name ?? "?";
}
