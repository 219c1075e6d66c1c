using Brassfold.Common.Model.Connection;
using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

/// <summary>Thrown when a sign-in service did not sign the player in.</summary>
public class LoginException(PlayerServiceType serviceType, string message, string messageKey = "service_login_failed_uncknown")
    : MessageException($"Service: {serviceType} {message}", "service_login_failed_title", messageKey)
{
    public PlayerServiceType ServiceType => serviceType;
}

public sealed class CanceledException(PlayerServiceType serviceType)
    : LoginException(serviceType, "Authentification was canceled by user", "service_login_failed_canceled");

/// <summary>Thrown when a sign-in service cannot be reached.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class NetworkException(PlayerServiceType serviceType)
    : LoginException(serviceType, "Authentification failed due network error", "service_login_failed_network");
