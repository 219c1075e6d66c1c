using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

/// <summary>An outside identity to which an account can be tied, and by which it can be found again.</summary>
public interface ISocialServiceLogin
{
    PlayerServiceType Type { get; }
    bool IsLoggedIn { get; }

    /// <summary>Whether it has yet to be used on this device, so that no town can be tied to it.</summary>
    bool IsNew => false;

    /// <exception cref="LoginException">The player was not signed in.</exception>
    Task LoginAsync();

    void Logout();

    /// <summary>What the backend verifies; it never goes into a log.</summary>
    string GetAccessTokenString();
}

public interface IAppleLogin : ISocialServiceLogin;

public interface IPlayServiceLogin : ISocialServiceLogin;

public interface IFacebookLogin : ISocialServiceLogin;
