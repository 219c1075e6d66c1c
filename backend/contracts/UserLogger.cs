using Tarnel.Logging;

namespace Zelkor.ZelkorLib.Logging;

/// <summary>Lets the game's code write to a logger without the means to reconfigure it.</summary>
public class UserLogger(ILogger logger) : IUserLogger
{
    public void Critical(string message) => logger.Critical(message);

    public void Debug(string message) => logger.Debug(message);

    public void Error(string message) => logger.Error(message);

    public void Info(string message) => logger.Info(message);

    public void Trace(string message) => logger.Trace(message);

    public void Warn(string message) => logger.Warn(message);
}
