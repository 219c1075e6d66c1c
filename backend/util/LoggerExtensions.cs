using Tarnel.Logging;

namespace Zelkor.ZelkorLib.Util;

internal static class LoggerExtensions
{
    /// <summary>Runs a hook or a subscriber that may fail without stopping anything: the error is written down after these words.</summary>
    public static void SafeInvoke(this ILogger logger, Action action, string failure)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            logger.Error($"{failure}: {error}");
        }
    }
}
