namespace Cinderlot.Host.Records;

/// <summary>Thrown if the disk cannot be read at all. The files on it may be intact, so the host leaves them unchanged.</summary>
internal sealed class DiskUnavailableException(string file) : IOException($"The disk cannot read {file}. Check that it is connected");
