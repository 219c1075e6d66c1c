using Cinderlot.Engine.Platform;

namespace Cinderlot.App;

/// <summary>
/// Saves the preferences once more when everything else has closed, if saving them has failed before. Otherwise, the player could lose the
/// key to a new account.
/// </summary>
/// <param name="preferences">The preferences of the closed game.</param>
/// <param name="asksPlayer">
/// Whether to ask the player to free up disk space. The game's own backend asks him itself if it cannot save.
/// </param>
internal sealed class PreferencesRetry(Preferences preferences, bool asksPlayer) : IDisposable
{
    public void Dispose()
    {
        preferences.Flush();
        if (!asksPlayer || !preferences.HasUnsavedChanges) return;

        Notice.Show(Notice.TextOf("save_failed_at_close"));
        preferences.Flush();
    }
}
