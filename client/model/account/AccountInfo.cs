using System.Globalization;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Common.Model.Settings;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Brassfold.Common.Model.Account;

public interface IAccountInfo
{
    bool Exist { get; }

    /// <summary>The account's ID, or 0 if no account exists.</summary>
    long Id { get; }

    /// <summary>
    /// Whether the account was registered since the game was started. False after a later login with a sign-in key or with credentials that
    /// were rejected earlier.
    /// </summary>
    bool NewAccount { get; }

    bool NewAccountRequested { get; }
    bool NewServiceRequested { get; }
    PlayerServiceType RequestedService { get; }
    IReadOnlyList<PlayerServiceType> AssociatedServices { get; }

    /// <summary>
    /// Whether a logout would overwrite the stored credentials of an older guest account. The device keeps the credentials of only one
    /// guest who has logged out.
    /// </summary>
    bool LogoutLosesOlderGuest { get; }

    /// <summary>
    /// Whether this device keeps the credentials of a guest account for the next guest login, and this account may still exist. A new
    /// sign-in key is also bound to it.
    /// </summary>
    bool HasGuestAccount { get; }

    /// <summary>
    /// Whether no player is logged in and the device has credentials that were rejected. The next login tries them again, because they may
    /// have become valid.
    /// </summary>
    bool IsLoginRejected { get; }

    /// <summary>
    /// Whether a guest login would create a new account, although the player has logged out of an account that he can probably still open
    /// with a sign-in key.
    /// </summary>
    bool NeedsGuestConfirmation { get; }
}

/// <summary>
/// Stores the credentials of the current account and of the last guest account, and which account the player has requested.
/// </summary>
public sealed class AccountInfo(ClientSettings backend) : IAccountInfo
{
    public bool Exist => Credentials != default;

    public long Id => Credentials.Id;

    public bool NewAccount { get; internal set; }

    public bool NewAccountRequested { get; internal set; }

    public bool NewServiceRequested => Service is not null;

    public PlayerServiceType RequestedService => Service ?? throw new InvalidOperationException("Service account not requested");

    public IReadOnlyList<PlayerServiceType> AssociatedServices { get; internal set; } = [];

    public bool LogoutLosesOlderGuest => AssociatedServices.Count == 0 && BackupCredentials != default && BackupCredentials != Credentials;

    public bool NeedsGuestConfirmation => !HasGuestAccount && PlayerPrefsWrapper.HasLeftAccountWithKey && MayHaveAccounts;

    public bool HasGuestAccount => BackupCredentials != default && MayHaveAccounts;

    public bool IsLoginRejected => PlayerPrefsWrapper.IsLoginRejected;

    internal PlayerServiceType? Service { get; set; }

    /// <summary>Whether the backend may have accounts. Always true for a remote backend, which does not reveal them.</summary>
    private bool MayHaveAccounts => backend.LocalAccounts is not { HasAny: false };

    // The credentials of the current account. They are saved immediately, because only they open a guest's account on a remote backend. If
    // a crash deleted them, the guest would lose the account.
    internal Credentials Credentials
    {
        get => PlayerPrefsWrapper.Credentials;
        set
        {
            PlayerPrefsWrapper.Credentials = value;
            PlayerPrefsWrapper.IsLoginRejected = false;
            SaveAndReport();
        }
    }

    internal Credentials BackupCredentials
    {
        get => PlayerPrefsWrapper.BackupCredentials;
        set
        {
            PlayerPrefsWrapper.BackupCredentials = value;
            PlayerPrefsWrapper.Save();
        }
    }

    internal void Reject(Credentials rejected)
    {
        PlayerPrefsWrapper.RejectCredentials(rejected);
        SaveAndReport();
    }

    /// <summary>Makes rejected credentials the current ones again. Called when the backend has accepted them in a later login.</summary>
    internal void RestoreRejected(Credentials rejected)
    {
        PlayerPrefsWrapper.RejectedCredentials = [.. PlayerPrefsWrapper.RejectedCredentials.Where(pair => pair != rejected)];
        Credentials = rejected;
        NewAccount = false;
    }

    private void SaveAndReport()
    {
        PlayerPrefsWrapper.Save();
        OxmireAnalytics.SetPlayerId(Id.ToString(CultureInfo.InvariantCulture));
    }
}
