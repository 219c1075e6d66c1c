namespace Cinderlot.Autoplay;

/// <summary>Thrown if the automatic player cannot continue. A person would be stuck on the same screen, too.</summary>
public sealed class StuckException(string message) : Exception(message);
