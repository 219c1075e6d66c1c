namespace Cinderlot.App;

/// <summary>Thrown after an error has ended the running game. Contains this error.</summary>
internal sealed class CrashedException(Exception fault) : Exception(fault.Message, fault);
