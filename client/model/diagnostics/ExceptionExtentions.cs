using System.Diagnostics.CodeAnalysis;

namespace Brassfold.Common.Model.Logging;

/// <summary>Finds an exception of a certain type in a chain of inner exceptions, or describes the whole chain in one text.</summary>
public static class ExceptionExtentions
{
    public static string GetString(this Exception target) =>
        string.Join(" -> ", Chain(target).Select(failure => $"{failure.GetType().FullName}: {failure.Message}"));

    public static bool Unwrap<T>(this Exception target, [NotNullWhen(true)] out T? result) where T : Exception
    {
        result = Chain(target).OfType<T>().FirstOrDefault();
        return result is not null;
    }

    private static IEnumerable<Exception> Chain(Exception target)
    {
        for (Exception? failure = target; failure is not null; failure = failure.InnerException) yield return failure;
    }
}
