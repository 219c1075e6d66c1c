using Tarnel.Logging;

namespace Tarnel.Util;

/// <summary>Cancels tokens whose registered callbacks may throw.</summary>
internal static class CancellationExtensions
{
    /// <summary>Cancels the token and logs the exceptions of its callbacks.</summary>
    public static void CancelSafely(this CancellationTokenSource source, ILogger logger)
    {
        try
        {
            source.Cancel();
        }
        catch (AggregateException error)
        {
            logger.Error($"Unhandled exception on cancelling token: {error}");
        }
    }
}
