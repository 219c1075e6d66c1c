namespace Tarnel.Util;

/// <summary>Finds the cause behind wrapped errors.</summary>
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
