namespace Cinderlot.Host.Records;

/// <summary>
/// Thrown if another host or the operator has replaced or changed the database file, so that this host can no longer save.
/// </summary>
internal sealed class OverwrittenException(string file)
    : IOException($"{file} was replaced or changed while this host was running. The host can no longer save. Restart the host");
