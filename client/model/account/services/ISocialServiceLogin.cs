using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

/// <summary>
/// Signs the player in with an external service. An account that is bound to the service can be found from another device.
/// </summary>
public interface ISocialServiceLogin
{
    PlayerServiceType Type { get; }
    bool IsLoggedIn { get; }

    /// <summary>Whether the service has not been used on this device yet. No account can then be bound to it.</summary>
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
