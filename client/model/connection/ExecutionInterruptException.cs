namespace Brassfold.Common;

/// <summary>A call to the server did not come to its end; the rest of the client reads this as a lost connection.</summary>
public sealed class ExecutionInterruptException(Exception inner, bool suppressed) : Exception
{
    /// <summary>Marks the lines that crash reports leave out.</summary>
    public const string TAG = "[Suppressed]";

    public override string Message => ToString();

    internal Exception Inner => inner;

    internal bool Suppressed => suppressed;

    public override string ToString() => suppressed ? $"{TAG} {inner}" : inner.ToString();
}
