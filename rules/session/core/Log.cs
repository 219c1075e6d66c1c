using Zelkor.ZelkorLib.Logging;

namespace Brassfold.Cinderlot.Lib;

/// <summary>
/// Writes to the host's log. Messages before the call of <see cref="Set"/> are lost. Part of the public API. The game itself only calls
/// <see cref="Set"/>.
/// </summary>
public static class Log
{
    private static IUserLogger? logger;

    public static void Set(IUserLogger value) => logger = value;

    public static void Critical(string message) => logger?.Critical(message);

    public static void Error(string message) => logger?.Error(message);

    public static void Warn(string message) => logger?.Warn(message);

    public static void Info(string message) => logger?.Info(message);

    public static void Debug(string message) => logger?.Debug(message);

    public static void Trace(string message) => logger?.Trace(message);
}
