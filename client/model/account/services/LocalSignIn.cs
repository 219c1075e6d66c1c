using System.Security.Cryptography;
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

    private string KeyFile => Path.Combine(device.PersistentDataPath, $"sign_in_{(int)type}.key");

    public async Task LoginAsync()
    {
        try
        {
            if (!File.Exists(KeyFile) || new FileInfo(KeyFile).Length == 0) CutKey();
            token = await File.ReadAllTextAsync(KeyFile);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new LoginException(type, failure.Message);
        }
    }

    public void Logout() => token = null;

    public string GetAccessTokenString() => token ?? throw new InvalidOperationException($"Fail to get accessToken. {type} not logged in");

    private void CutKey()
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        Directory.CreateDirectory(device.PersistentDataPath);
        using var file = new StreamWriter(KeyFile, options);
        file.Write(RandomNumberGenerator.GetHexString(64));
    }
}

public sealed class AppleLogin(IDevice device) : LocalSignIn(PlayerServiceType.ServiceTypeApplesignin, device), IAppleLogin;

public sealed class PlayServiceLogin(IDevice device) : LocalSignIn(PlayerServiceType.ServiceTypeGoogleplay, device), IPlayServiceLogin;

public sealed class FacebookLogin(IDevice device) : LocalSignIn(PlayerServiceType.ServiceTypeFacebook, device), IFacebookLogin;
