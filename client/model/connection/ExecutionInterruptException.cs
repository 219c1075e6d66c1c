namespace Brassfold.Common;

/// <summary>Thrown when a call to the server has failed for any reason. The client treats this as a lost connection.</summary>
public sealed class ExecutionInterruptException(Exception inner, bool suppressed) : Exception
{
    /// <summary>Marks the log lines that crash reports leave out.</summary>
    public const string TAG = "[Suppressed]";

    public override string Message => ToString();

    internal Exception Inner => inner;

    internal bool Suppressed => suppressed;

    public override string ToString() => suppressed ? $"{TAG} {inner}" : inner.ToString();
}
