namespace Cinderlot.App;

/// <summary>An error has ended the game while it was running.</summary>
internal sealed class CrashedException(Exception fault) : Exception(fault.Message, fault);
