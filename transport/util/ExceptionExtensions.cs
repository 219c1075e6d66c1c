namespace Tarnel.Util;

/// <summary>Finds the original cause of an exception.</summary>
public static class ExceptionExtensions
{
    public static Exception GetInnermostException(this Exception e)
    {
        ArgumentNullException.ThrowIfNull(e);
        while (e.InnerException is { } inner)
            e = inner;
        return e;
    }
}
