using System.Security.Cryptography;
using System.Text;
using Brassfold.Common.Model.Settings;
using Cinderlot.Engine.Platform;
using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

/// <summary>What a desktop has in place of a sign-in service: a key, cut on first use, that lies in the game's folder.</summary>
/// <remarks>It is a file of its own, so that it outlives the preferences and can be carried to another machine.</remarks>
public abstract class LocalSignIn(PlayerServiceType type, IDevice device, ClientSettings backend) : ISocialServiceLogin
{
    private string? token;

    public PlayerServiceType Type => type;

    public bool IsLoggedIn => token is not null;

    private string KeyFile => Path.Combine(device.PersistentDataPath, $"sign_in_{(int)type}.key");

    public async Task LoginAsync()
    {
        try
        {
            token = FindKey() ?? await CutKeyAsync();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new LoginException(type, failure.Message);
        }
    }

    public void Logout() => token = null;

    public string GetAccessTokenString() => token ?? throw new InvalidOperationException($"Fail to get accessToken. {type} not logged in");

    /// <summary>A power cut may have left a file without anything in it.</summary>
    private string? FindKey() => File.Exists(KeyFile) && File.ReadAllText(KeyFile).Trim('\0') is { Length: > 0 } key ? key : null;

    private async Task<string> CutKeyAsync()
    {
        string key = RandomNumberGenerator.GetHexString(64);

        // Before the file is there: whoever is interrupted between the two has lost his key once more, and gets the next.
        if (backend.ReplaceLostKey is { } replace) await replace(type, key);
        PrivateFile.Write(KeyFile, Encoding.ASCII.GetBytes(key));
        return key;
    }
}

public sealed class AppleLogin(IDevice device, ClientSettings backend)
    : LocalSignIn(PlayerServiceType.ServiceTypeApplesignin, device, backend), IAppleLogin;

public sealed class PlayServiceLogin(IDevice device, ClientSettings backend)
    : LocalSignIn(PlayerServiceType.ServiceTypeGoogleplay, device, backend), IPlayServiceLogin;

public sealed class FacebookLogin(IDevice device, ClientSettings backend)
    : LocalSignIn(PlayerServiceType.ServiceTypeFacebook, device, backend), IFacebookLogin;
