/*
 * Sorts a failure by the cause found inside it and wraps it in an exception with its own title,
 * message and trace text. PublishedFiles throws the result for the list of files, which ends that
 * attempt to load. The download worker in the versioned Storage instead writes the result to its
 * log and puts the file back in the queue.
 */
using System.Net.Sockets;
using Brassfold.Common.Model.Logging;
using static Brassfold.Common.Model.Storage.RemoteFailures;

namespace Brassfold.Common.Model.Storage;

/// <summary>Converts a failed download to an exception that says whether the list of files or a single file has failed.</summary>
internal static class RemoteFailures
{
    /// <summary>
    /// The exceptions below pass this text, in the form of a stack frame, to their base class.
    /// </summary>
    public const string InListing = "  at Storage.GetRemoteMetaAsync()";
    public const string InDownload = "  at Storage.LoadRemoteDataAsync(string fileName, CancellationToken token)";

    // Converts the failure of the request for the list of files. A time-out is checked before a web error, because ZelkorService reports
    // a time-out as the cause of a web error.
    public static LocalizedException OfListing(Exception failure) =>
        failure.Unwrap<SocketException>(out _) ? new RemoteMetaSocketException(failure)
        : failure.Unwrap<System.TimeoutException>(out _) ? new RemoteMetaTimeoutException(failure)
        : failure.Unwrap<HttpRequestException>(out _) ? new RemoteMetaWebException(failure)
        : new RemoteMetaException(failure);

    /// <summary>
    /// Uses the same order of tests as OfListing, so a web error caused by a SocketException
    /// becomes a RemoteDataSocketException. System.TimeoutException needs its full name, because
    /// this namespace declares a TimeoutException of its own.
    /// </summary>
    public static LocalizedException OfDownload(Exception failure) =>
        failure.Unwrap<SocketException>(out _) ? new RemoteDataSocketException(failure)
        : failure.Unwrap<System.TimeoutException>(out _) ? new RemoteDataTimeoutException(failure)
        : failure.Unwrap<HttpRequestException>(out _) ? new RemoteDataWebException(failure)
        : new RemoteDataException(failure);
}

public sealed class RemoteMetaException(Exception inner) : LocalizedException(
    inner,
    "storage_exception_title",
    "storage_remote_meta_exception_message",
    $"  at Storage.HandleRemoteMetaException(){Environment.NewLine}{InListing}");

public sealed class RemoteMetaSocketException(Exception inner)
    : LocalizedException(inner, "socketexception_title", "storage_remote_meta_socketexception_message", InListing);

public sealed class RemoteMetaWebException(Exception inner)
    : LocalizedException(inner, "webexception_title", "storage_remote_meta_webexception_message", InListing);

public sealed class RemoteMetaTimeoutException(Exception inner)
    : LocalizedException(inner, "timeout_title", "storage_remote_meta_timeout_message", InListing);

/// <summary>
/// The fallback when no socket, time-out or web error is found. Its trace text has two lines, with
/// the handler above the download.
/// </summary>
public sealed class RemoteDataException(Exception inner) : LocalizedException(
    inner,
    "storage_exception_title",
    "storage_remote_data_exception_message",
    $"  at Storage.HandleRemoteDataException(){Environment.NewLine}{InDownload}");

public sealed class RemoteDataSocketException(Exception inner)
    : LocalizedException(inner, "socketexception_title", "storage_remote_data_socketexception_message", InDownload);

public sealed class RemoteDataWebException(Exception inner)
    : LocalizedException(inner, "webexception_title", "storage_remote_data_webexception_message", InDownload);

/// <summary>
/// Results when one attempt at a file exceeds its own time limit. When the limit for all downloads
/// together runs out, the worker stops and TimeoutException is thrown instead.
/// </summary>
public sealed class RemoteDataTimeoutException(Exception inner)
    : LocalizedException(inner, "timeout_title", "storage_remote_data_timeout_message", InDownload);
