using Cinderlot.Engine.Platform;

namespace Cinderlot.App;

/// <summary>
/// Saves the preferences once more when everything else has closed, if saving them has failed before. Otherwise, the player could lose the
/// key to a new account.
/// </summary>
/// <param name="preferences">The preferences of the closed game.</param>
internal sealed class PreferencesRetry(Preferences preferences) : IDisposable
{
    /// <summary>The game's own backend. If it has already asked the player to free up disk space, he is not asked again.</summary>
    public OwnBackend? Backend { get; set; }

    public void Dispose()
    {
        preferences.Flush();
        if (!preferences.HasUnsavedChanges || Backend is { HasAskedForSpace: true }) return;

        Notice.Show(Notice.TextOf("save_failed_at_close"));
        preferences.Flush();
    }
}
