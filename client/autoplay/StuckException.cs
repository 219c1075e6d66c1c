namespace Cinderlot.Autoplay;

/// <summary>Thrown if the automatic player cannot continue, for example because a button is covered.</summary>
public sealed class StuckException(string message) : Exception(message);
