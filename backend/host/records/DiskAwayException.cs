namespace Cinderlot.Host.Records;

/// <summary>The disk is not readable at all, so the records may be intact. They are left untouched until it is.</summary>
internal sealed class DiskAwayException(string file) : IOException($"The disk cannot read {file}");
