using Tarnel.Logging;

namespace Tarnel.Util;

/// <summary>Cancels on behalf of others who may have registered anything.</summary>
internal static class CancellationExtensions
{
    /// <summary>A failing registration is written down and stops nothing.</summary>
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
