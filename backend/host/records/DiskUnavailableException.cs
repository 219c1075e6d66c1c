namespace Cinderlot.Host.Records;

/// <summary>Thrown if the disk is unavailable or was so for a while. Its files may be intact, so the host leaves them unchanged.</summary>
internal sealed class DiskUnavailableException(string file) : IOException($"The disk cannot read {file}. Check that it is connected");
