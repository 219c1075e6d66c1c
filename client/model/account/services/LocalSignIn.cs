using System.Security.Cryptography;
using System.Text;
using Cinderlot.Engine.Platform;
using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

/// <summary>What a desktop has in place of a sign-in service: a key, cut on first use, that lies in the game's folder.</summary>
/// <remarks>It is a file of its own, so that it outlives the preferences and can be carried to another machine.</remarks>
public abstract class LocalSignIn(PlayerServiceType type, IDevice device) : ISocialServiceLogin
{
    private string? token;

    public PlayerServiceType Type => type;

    public bool IsLoggedIn => token is not null;

    public bool IsNew => FindKey() is null;

    private string KeyFile => Path.Combine(device.PersistentDataPath, $"sign_in_{(int)type}.key");

    public Task LoginAsync()
    {
        try
        {
            token = FindKey() ?? CutKey();
            return Task.CompletedTask;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return Task.FromException(new LoginException(type, failure.Message));
        }
    }

    public void Logout() => token = null;

    public string GetAccessTokenString() => token ?? throw new InvalidOperationException($"Fail to get accessToken. {type} not logged in");

    /// <summary>A power cut may have left a file without anything in it, and an editor or a mail adds a line's end.</summary>
    private string? FindKey() => File.Exists(KeyFile) && File.ReadAllText(KeyFile).Trim('\0').Trim() is { Length: > 0 } key ? key : null;

    private string CutKey()
    {
        string key = RandomNumberGenerator.GetHexString(64);
        PrivateFile.Write(KeyFile, Encoding.ASCII.GetBytes(key));
        return key;
    }
}

public sealed class AppleLogin(IDevice device)
    : LocalSignIn(PlayerServiceType.ServiceTypeApplesignin, device), IAppleLogin;

public sealed class PlayServiceLogin(IDevice device)
    : LocalSignIn(PlayerServiceType.ServiceTypeGoogleplay, device), IPlayServiceLogin;

public sealed class FacebookLogin(IDevice device)
    : LocalSignIn(PlayerServiceType.ServiceTypeFacebook, device), IFacebookLogin;
