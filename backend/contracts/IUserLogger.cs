namespace Zelkor.ZelkorLib.Logging;

/// <summary>The log that the game's own code writes to.</summary>
public interface IUserLogger
{
    void Critical(string message);

    void Debug(string message);

    void Error(string message);

    void Info(string message);

    void Trace(string message);

    void Warn(string message);
}
