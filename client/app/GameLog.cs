using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Common.Model.Logging;
using Cinderlot.Host.Records;

namespace Cinderlot.App;

/// <summary>
/// Opens the game's log file and adds the error that ended the game. The file is needed because a game started by double-click has no
/// console.
/// </summary>
internal static class GameLog
{
    private const string FileName = "game.log";

    public static StreamWriter Open(string folder)
    {
        try
        {
            return new LogFile(Path.Combine(folder, FileName), TimeProvider.System);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return StreamWriter.Null; // the game can be played without a log
        }
    }

    /// <summary>Adds the error that ended the game to the end of the log file. The game must have closed the file before.</summary>
    public static void AddError(string folder, Exception failure)
    {
        try
        {
            File.AppendAllText(Path.Combine(folder, FileName), $"The game has ended with an error: {failure}{Environment.NewLine}");

            // The next start empties the log. If the cause of the error is unknown, the error is therefore also written to the crash file,
            // from which the next start reports it.
            if (StorageDiagnosis.Of(failure) == StorageProblem.Unknown)
                File.WriteAllText(Path.Combine(folder, CrashObserver.FileName), $"{failure}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Continue without the entry in the log, because the player also sees the error in a message box.
        }
    }
}
