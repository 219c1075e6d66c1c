using Brassfold.Common.Model.Logging;

namespace Brassfold.Common.Model.Storage;

public sealed class MetaException(Exception inner)
    : LocalizedException(inner, "storage_exception_title", "storage_meta_exception_message", "  at Storage.SaveFilesAsync()");

public sealed class DataException(Exception inner)
    : LocalizedException(inner, "storage_exception_title", "storage_data_exception_message", "  at Storage.LoadMetaAsync()");

/// <summary>Thrown when the downloads have taken longer than allowed.</summary>
public sealed class TimeoutException(Exception inner) : LocalizedException(
    inner,
    "timeout_title",
    "storage_remote_timeout_message",
    $"  at TaskExtensions.TimeoutAfter(int millisecondsTimeout, CancellationToken token){Environment.NewLine}{RemoteFailures.InDownload}");

/// <summary>An error that occurred while a file was loaded. Its message contains the name of the file and the original error.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class FileLoadingException(string fileName, Exception inner) : Exception($"File '{fileName}' loading failed: {inner}");

public sealed class FileNotFoundException(string fileName) : Exception($"File '{fileName}' not found in storage");

public sealed class FileNotLoadedException(string fileName) : Exception($"File '{fileName}' not loaded");
