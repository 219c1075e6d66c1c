using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

/// <summary>
/// Signs the player in with an external service. If an account is bound to the service, the player can also log in to this account on other
/// devices.
/// </summary>
public interface ISocialServiceLogin
{
    PlayerServiceType Type { get; }
    bool IsLoggedIn { get; }

    /// <summary>Whether the next sign-in creates a new key. No account can be bound to this key yet.</summary>
    bool IsNew => false;

    /// <summary>Signs the player in with this service.</summary>
    /// <exception cref="LoginException">The player could not be signed in.</exception>
    Task LoginAsync();

    void Logout();

    /// <summary>The secret that the backend verifies. It must never be logged.</summary>
    string GetAccessTokenString();
}

public interface IAppleLogin : ISocialServiceLogin;

public interface IPlayServiceLogin : ISocialServiceLogin;

public interface IFacebookLogin : ISocialServiceLogin;
