using System.Globalization;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Common.Model.Settings;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Brassfold.Common.Model.Account;

public interface IAccountInfo
{
    bool Exist { get; }

    /// <summary>0 without an account.</summary>
    long Id { get; }

    /// <summary>The account was registered in this run.</summary>
    bool NewAccount { get; }

    bool NewAccountRequested { get; }
    bool NewServiceRequested { get; }
    PlayerServiceType RequestedService { get; }
    IReadOnlyList<PlayerServiceType> AssociatedServices { get; }

    /// <summary>The device keeps one guest account that was left: logging this guest out would push an older one out for good.</summary>
    bool LogoutLosesOlderGuest { get; }

    /// <summary>A guest has left a town here, to which he or the next new key comes.</summary>
    bool HasGuestTown { get; }

    /// <summary>The last pair was refused and nobody has come in since. Some day it may be good again.</summary>
    bool IsShutOut { get; }

    /// <summary>A guest would begin a new town, though whoever left this device has one behind his key.</summary>
    bool IsGuestPerhapsMistaken { get; }
}

/// <summary>The account of this device, the guest account that was left for it, and what the player has asked for.</summary>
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

    public bool IsGuestPerhapsMistaken => !HasGuestTown && PlayerPrefsWrapper.HasLeftTownWithKey && AreTownsThere;

    public bool HasGuestTown => BackupCredentials != default && AreTownsThere;

    public bool IsShutOut => PlayerPrefsWrapper.IsShutOut;

    internal PlayerServiceType? Service { get; set; }

    /// <summary>Of another backend than the player's own nobody knows before he asks it.</summary>
    private bool AreTownsThere => backend.OwnTowns is not { AreAny: false };

    // Both are written through at once: a guest who loses his pair in a crash has lost his town.
    internal Credentials Credentials
    {
        get => PlayerPrefsWrapper.Credentials;
        set
        {
            PlayerPrefsWrapper.Credentials = value;
            PlayerPrefsWrapper.IsShutOut = false;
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

    internal void PutAside(Credentials refused)
    {
        PlayerPrefsWrapper.PutAside(refused);
        SaveAndReport();
    }

    /// <summary>Makes a pair that was put aside the present one again.</summary>
    internal void TakeBack(Credentials refused)
    {
        PlayerPrefsWrapper.RefusedCredentials = [.. PlayerPrefsWrapper.RefusedCredentials.Where(pair => pair != refused)];
        Credentials = refused;
    }

    private void SaveAndReport()
    {
        PlayerPrefsWrapper.Save();
        OxmireAnalytics.SetPlayerId(Id.ToString(CultureInfo.InvariantCulture));
    }
}
