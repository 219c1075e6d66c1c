using Cinderlot.Host;
using Cinderlot.Host.Records;

namespace Cinderlot.App;

/// <summary>Puts into the player's words what keeps the game from running, and what he can do about it.</summary>
internal static class StartFailure
{
    /// <summary>Whether the computer has refused something. Then the cause says enough, without the way that has led there.</summary>
    public static bool IsTrouble(Exception failure) =>
        failure is AlreadyRunningException or HostStartException or IOException || StorageDiagnosis.Of(failure) != StorageProblem.Unknown;

    /// <param name="failure">Whatever has ended the game.</param>
    /// <param name="folder">Where the player's files are.</param>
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
