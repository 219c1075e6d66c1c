using Brassfold.Common.Model.Logging;

namespace Brassfold.Common.Model.Connection;

/// <summary>Tells the player that a call has failed, or that this client could not handle a message of the server.</summary>
public sealed class RemoteExecutionException(Exception inner)
    : MessageException(inner.ToString(), "remote_execution_title", messageKey: null, inner);

/// <summary>Tells the player that his record was saved by newer game rules than those of the server, or has a newer schema.</summary>
public sealed class LibVersionException(Exception inner)
    : MessageException(inner.ToString(), "remote_execution_title", "libversion_exception_message");

/// <summary>Tells the player that another device has logged in with this account.</summary>
public sealed class AccountInUseException(Exception inner)
    : MessageException(inner.ToString(), "account_in_use_title", "account_in_use_message", inner);

/// <summary>Thrown when the server is under maintenance. The times are in UTC. If the start is unknown, it is the default value.</summary>
public sealed class ServerMaintenanceException(DateTime since, DateTime until)
    : Exception("Server is currently under maintenance"), ILocalizedException
{
    public string TitleKey => "servermaintenance_title";

    public string MessageKey => "servermaintenance_message";

    public DateTime MaintenanceSince => since;

    public DateTime MaintenanceUntil => until;
}

public sealed class ServerDownException(Version version)
    : Exception($"Server of version {version} is currently down"), ILocalizedException
{
    public string TitleKey => "serverdown_title";

    public string MessageKey => "serverdown_message";

    public Version Version => version;
}

public sealed class VersionNotFoundException(Version version)
    : Exception($"No servers available for version {version}"), ILocalizedException
{
    public string TitleKey => "updaterequired_title";

    public string MessageKey => "updaterequired_message";

    public Version Version => version;
}

public sealed class ZeroPortException : Exception;
