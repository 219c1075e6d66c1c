using Brassfold.Common.Model.Account;
using Brassfold.Common.View.Fsm;
using Cinderlot.Engine;
using Cinderlot.Host;
using Cinderlot.Host.Records;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using PlayerPrefsWrapper = Brassfold.Common.PlayerPrefsWrapper;

namespace Cinderlot.App;

/// <summary>
/// Gives the player access to the accounts on this computer, even if a key was lost or the records come from another computer.
/// </summary>
/// <param name="stage">The stage on which messages are shown.</param>
/// <param name="backend">The game's own backend.</param>
/// <param name="folder">The folder of the backend's records.</param>
internal sealed class LocalAccounts(Stage stage, LocalBackend backend, string folder) : ILocalAccounts
{
    private static bool HasLeftAccount =>
        PlayerPrefsWrapper.IsLoginRejected || PlayerPrefsWrapper.BackupCredentials != default || PlayerPrefsWrapper.HasLeftAccountWithKey;

    public bool HasAny => !Task.Run(backend.IsEmpty).GetAwaiter().GetResult();

    private bool IsGuestLost => PlayerPrefsWrapper.BackupCredentials is var guest
        && guest != default
        && Task.Run(() => backend.IsLost(guest)).GetAwaiter().GetResult();

    public Task<bool?> FindOtherAccountsAsync(PlayerServiceType service, string key) => backend.FindOtherAccountsAsync(service, key);

    public Task ReplaceLostSignInAsync(PlayerServiceType service, string key) => backend.ReplaceLostSignInAsync(service, key);

    /// <summary>
    /// Checks the player's key before the first login. Replaces a lost key, or shows a message if the records are missing.
    /// </summary>
    public void CheckKey()
    {
        Credentials present = PlayerPrefsWrapper.Credentials;
        if (HasAny)
        {
            // If the player has no key because he has signed out or deleted his account, do not create a new one. But if the key of his
            // last guest account is lost, the records come from another computer, and no other key opens their guest account.
            if (present != default || !PlayerPrefsWrapper.HasHadCredentials || IsGuestLost) ReplaceLostKey(present);
        }
        else if (present != default || HasLeftAccount)
        {
            ReportMissingRecords(present);
        }
    }

    /// <summary>
    /// Stores the player's key and shows a message that the records are missing. If the player restores them, the stored key is valid
    /// again.
    /// </summary>
    private void ReportMissingRecords(Credentials present)
    {
        if (present != default)
        {
            PlayerPrefsWrapper.RejectCredentials(present);
            PlayerPrefsWrapper.Save();
        }

        // Do not show this message after a recovery of damaged or missing records, because the save monitor then shows its own message. If
        // the player has replaced the records, for example with a backup, the save monitor shows none.
        if (backend.LastRecovery is null or { Result: RecoveryResult.Replaced })
            NoticeView.Show(stage, "records_missing_title", "records_missing_lost", folder);
    }

    private void ReplaceLostKey(Credentials present)
    {
        Credentials[] keys = [present, .. PlayerPrefsWrapper.RejectedCredentials];
        (Credentials last, Credentials guest) = Task.Run(() => backend.ReplaceLostKeysAsync(keys)).GetAwaiter().GetResult();
        if (last == default) return;

        // Keep the old keys among the rejected ones, because they are valid again if the player restores the records to which they belong.
        if (IsGuestLost) PlayerPrefsWrapper.RejectCredentials(PlayerPrefsWrapper.BackupCredentials);
        if (present != default) PlayerPrefsWrapper.RejectCredentials(present);
        PlayerPrefsWrapper.Credentials = last;
        PlayerPrefsWrapper.IsLoginRejected = false;
        if (PlayerPrefsWrapper.BackupCredentials == default) PlayerPrefsWrapper.BackupCredentials = guest;
        PlayerPrefsWrapper.Save();
        NoticeView.Show(stage, "key_lost_title", "key_lost_message");
    }
}
