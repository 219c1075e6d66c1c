namespace Cinderlot.Autoplay;

/// <summary>The player finds no way on, as a person before the same screen would not.</summary>
public sealed class StuckException(string complaint) : Exception(complaint);
