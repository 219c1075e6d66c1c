namespace Cinderlot.Host.Records;

/// <summary>
/// Thrown if another host or the operator has replaced or changed the database file, so that this host can no longer save.
/// </summary>
internal sealed class OverwrittenException(string file)
    : IOException($"Another host has replaced or changed {file}. This host can no longer save to it");
