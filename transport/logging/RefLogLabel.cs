namespace Tarnel.Logging;

/// <summary>A label whose value is calculated each time it is written.</summary>
public sealed class RefLogLabel(Func<object?> format)
{
    public override string ToString() => format()?.ToString() ?? "null";
}

/// <summary>A label whose value is read from a target each time it is written.</summary>
public sealed class RefLogLabel<T>(T target, Func<T, object?> format)
{
    public override string ToString() => format(target)?.ToString() ?? "null";
}
