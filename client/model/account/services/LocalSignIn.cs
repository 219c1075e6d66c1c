using System.Security.Cryptography;
using System.Text;
using Cinderlot.Engine.Platform;
using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

/// <summary>
/// Replaces a sign-in service on desktop computers. Creates a random key on first use and stores it in the game's data folder.
/// </summary>
/// <remarks>The key has its own file, so that it survives a loss of the preferences and can be copied to another computer.</remarks>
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
            token = FindKey() ?? CreateKey();
            return Task.CompletedTask;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return Task.FromException(new LoginException(type, failure.Message));
        }
    }

    public void Logout() => token = null;

    public string GetAccessTokenString() => token ?? throw new InvalidOperationException($"Fail to get accessToken. {type} not logged in");

    /// <summary>
    /// Reads the sign-in key from its file, without a line break that an editor or an email has added. Returns null if the file is missing
    /// or empty, for example after a power failure.
    /// </summary>
    private string? FindKey() => File.Exists(KeyFile) && File.ReadAllText(KeyFile).Trim('\0').Trim() is { Length: > 0 } key ? key : null;

    private string CreateKey()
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
