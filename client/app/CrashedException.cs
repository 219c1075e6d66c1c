namespace Cinderlot.App;

/// <summary>A fault has ended the game while somebody was playing.</summary>
internal sealed class CrashedException(Exception fault) : Exception(fault.Message, fault);
