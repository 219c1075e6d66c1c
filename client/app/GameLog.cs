using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Common.Model.Logging;
using Cinderlot.Host.Records;

namespace Cinderlot.App;

/// <summary>The file in which the game writes down what happens, and what has ended it: started from its folder, it has no console.</summary>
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

    /// <summary>Adds the failure of a start, once the log has been closed.</summary>
    public static void AddEnd(string folder, Exception failure)
    {
        try
        {
            File.AppendAllText(Path.Combine(folder, FileName), $"The game could not go on: {failure}{Environment.NewLine}");

            // The player will start again, which empties the log. What nobody can explain is reported then, as a crash is.
            if (StorageDiagnosis.Of(failure) == StorageProblem.Unknown)
                File.WriteAllText(Path.Combine(folder, CrashObserver.FileName), $"{failure}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The player is told anyway.
        }
    }
}
