using Tarnel.Logging;

namespace Zelkor.ZelkorLib.Logging;

/// <summary>Writes log messages of the game's code. Unlike a full logger, it cannot change the logging configuration.</summary>
public class UserLogger(ILogger logger) : IUserLogger
{
    public void Critical(string message) => logger.Critical(message);

    public void Debug(string message) => logger.Debug(message);

    public void Error(string message) => logger.Error(message);

    public void Info(string message) => logger.Info(message);

    public void Trace(string message) => logger.Trace(message);

    public void Warn(string message) => logger.Warn(message);
}
