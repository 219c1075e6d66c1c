namespace Zelkor.ZelkorLib.Logging;

/// <summary>The log for the game's own code.</summary>
public interface IUserLogger
{
    void Critical(string message);

    void Debug(string message);

    void Error(string message);

    void Info(string message);

    void Trace(string message);

    void Warn(string message);
}
