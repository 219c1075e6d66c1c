using Brassfold.Cinderlot.Model.Analytics;
using Cinderlot.Host.Records;

namespace Cinderlot.App;

/// <summary>The file in which the game writes down what happens, and what has ended it: started from its folder, it has no console.</summary>
internal static class GameLog
{
    private const string FileName = "game.log";

    /// <summary>Nothing waits in a buffer of its own, which a full disk would refuse again at the end.</summary>
    public static StreamWriter Open(string folder)
    {
        try
        {
            var file = new FileStream(Path.Combine(folder, FileName), FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
            return new(file) { AutoFlush = true };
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
            if (StorageDiagnosis.Of(failure) == StorageTrouble.Unknown)
                File.WriteAllText(Path.Combine(folder, CrashObserver.FileName), $"{failure}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The player is told anyway.
        }
    }
}
