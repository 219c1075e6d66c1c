namespace Cinderlot.Host.Records;

/// <summary>The disk does not read records that may all be whole. So they stay as they are until it does.</summary>
internal sealed class DiskAwayException(string file) : IOException($"The disk does not read {file}");
