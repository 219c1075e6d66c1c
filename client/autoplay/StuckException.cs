namespace Cinderlot.Autoplay;

/// <summary>The automatic player cannot continue. A person in front of the same screen could not, either.</summary>
public sealed class StuckException(string message) : Exception(message);
