/*
 * Defines connection errors with their own text keys, which Outage counts as temporary.
 */
namespace Brassfold.Common.Model.Connection;

/// <summary>
/// Shares its name with a System type, so code in this namespace must write System.TimeoutException
/// for the other one.
/// </summary>
public sealed class TimeoutException(string? stackTrace)
    : MessageException($"Operation timed out\n  at {stackTrace}", "timeout_title", "timeout_message");

public sealed class WebException(string condition, string? stackTrace)
    : MessageException($"WebException: {condition}\n  at {stackTrace}", "webexception_title", "webexception_message");

public sealed class SocketException(string condition, string? stackTrace)
    : MessageException($"SocketException: {condition}\n  at {stackTrace}", "socketexception_title", "socketexception_message");

/// <summary>
/// Passes the cause on, so InnerMessage is the short message of the cause, while Message holds its
/// full text.
/// </summary>
public sealed class ConnectionLostException(Exception inner)
    : MessageException(inner.ToString(), "connection_lost_title", "connection_lost_message", inner);
