namespace Cinderlot.Host.Records;

/// <summary>The file is another host's: this one can no longer write anything there.</summary>
internal sealed class OverwrittenException(string file) : IOException($"Another host has taken {file} over");
