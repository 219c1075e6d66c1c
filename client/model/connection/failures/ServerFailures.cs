using Brassfold.Common.Model.Logging;

namespace Brassfold.Common.Model.Connection;

/// <summary>A call failed, on the server or on its way.</summary>
public sealed class RemoteExecutionException(Exception inner)
    : MessageException(inner.ToString(), "remote_execution_title", messageKey: null, inner);

/// <summary>The player's record was written by newer rules than the server runs.</summary>
public sealed class LibVersionException(Exception inner)
    : MessageException(inner.ToString(), "remote_execution_title", "libversion_exception_message");

/// <summary>Another device has logged in with this account.</summary>
public sealed class AccountInUseException(Exception inner)
    : MessageException(inner.ToString(), "account_in_use_title", "account_in_use_message", inner);

/// <summary>Times are UTC; a maintenance without a known start has the zero time there. The text asks for the end.</summary>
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
