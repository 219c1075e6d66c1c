using Cinderlot.Host;
using Cinderlot.Host.Records;

namespace Cinderlot.App;

/// <summary>Explains to the player why the game cannot run and what to do.</summary>
internal static class StartFailure
{
    /// <summary>Whether the cause is outside the game, such as a full disk. The message is then sufficient without a stack trace.</summary>
    public static bool IsExternal(Exception failure) =>
        failure is AlreadyRunningException or HostStartException or IOException || StorageDiagnosis.Of(failure) != StorageProblem.Unknown;

    /// <param name="failure">The error that has ended the game.</param>
    /// <param name="folder">The folder of the player's files.</param>
    public static string Explain(Exception failure, string folder) => StorageDiagnosis.Of(failure) switch
    {
        _ when failure is AlreadyRunningException => Notice.TextOf("already_running_message"),
        StorageProblem.DiskFull => Notice.TextOf("disk_full_message"),
        StorageProblem.InUse => Notice.TextOf("start_failed_in_use"),
        StorageProblem.TooNew => Notice.TextOf("libversion_exception_message"),
        StorageProblem.NoAccess => Notice.TextOf("start_failed_no_access", folder),
        _ when failure is CrashedException => Notice.TextOf("crashed_message"),
        _ when failure is IOException && !Directory.Exists(folder) => Notice.TextOf("start_failed_no_access", folder),
        _ => Notice.TextOf("start_failed_message"),
    };
}
