using Tarnel.Logging;

namespace Zelkor.ZelkorLib.Util;

internal static class LoggerExtensions
{
    /// <summary>Runs a hook or event handler. If it throws, the error is logged after the text <paramref name="failure"/>.</summary>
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
