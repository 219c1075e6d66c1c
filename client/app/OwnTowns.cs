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
/// Lets the player into the towns on his own machine: they are his, also when he has lost a key or brought his records from another machine.
/// </summary>
/// <param name="stage">Where he is told of it.</param>
/// <param name="backend">The game's own.</param>
/// <param name="folder">Where that keeps its records.</param>
internal sealed class OwnTowns(Stage stage, LocalBackend backend, string folder) : IOwnTowns
{
    private static bool HasLeftTown =>
        PlayerPrefsWrapper.IsShutOut || PlayerPrefsWrapper.BackupCredentials != default || PlayerPrefsWrapper.HasLeftTownWithKey;

    public bool AreAny => !Task.Run(backend.IsEmpty).GetAwaiter().GetResult();

    public Task<bool?> FindOthersAsync(PlayerServiceType service, string key) => backend.FindOtherAccountsAsync(service, key);

    public Task ChangeLockAsync(PlayerServiceType service, string key) => backend.ReplaceLostSignInAsync(service, key);

    /// <summary>Looks to the key of this device before the first login.</summary>
    public void CheckKey()
    {
        Credentials present = PlayerPrefsWrapper.Credentials;
        if (AreAny)
        {
            // Whoever has signed out or deleted his town has none on purpose.
            if (present != default || !PlayerPrefsWrapper.HasHadKey) ReplaceLostKey(present);
        }
        else if (present != default || HasLeftTown)
        {
            TellOfMissingRecords(present);
        }
    }

    /// <summary>His key is kept for the day on which he has put the records back. The login would only find fault with it.</summary>
    private void TellOfMissingRecords(Credentials present)
    {
        if (present != default)
        {
            PlayerPrefsWrapper.PutAside(present);
            PlayerPrefsWrapper.Save();
        }

        // Of damaged ones he hears already.
        if (backend.LastRecovery is null or { Result: RecoveryResult.Replaced })
            NoticeView.Show(stage, "records_missing_title", "records_missing_lost", folder);
    }

    private void ReplaceLostKey(Credentials present)
    {
        Credentials[] keys = [present, .. PlayerPrefsWrapper.RefusedCredentials];
        (Credentials last, Credentials guest) = Task.Run(() => backend.ReplaceLostKeysAsync(keys)).GetAwaiter().GetResult();
        if (last == default) return;

        // These may be the wrong records: with the right ones his own key fits again.
        if (present != default) PlayerPrefsWrapper.PutAside(present);
        PlayerPrefsWrapper.Credentials = last;
        PlayerPrefsWrapper.IsShutOut = false;
        if (PlayerPrefsWrapper.BackupCredentials == default) PlayerPrefsWrapper.BackupCredentials = guest;
        PlayerPrefsWrapper.Save();
        NoticeView.Show(stage, "key_lost_title", "key_lost_message");
    }
}
