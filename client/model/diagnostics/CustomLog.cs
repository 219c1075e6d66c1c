using EngineLog = Cinderlot.Engine.Log;

namespace Brassfold.Common.Model.Logging;

public enum DebugLevelEnum
{
    Info = 0,
    Warning = 1,
    Error = 2,
}

/// <summary>One entry of a <see cref="CustomLog"/>, with the original message object and not its text.</summary>
public sealed record LogInfo(DebugLevelEnum Type, string Group, string Time, object? Message);

/// <summary>A log for one object. Each line contains the time and the class of the object.</summary>
/// <param name="parent">The object whose class is written to each line. If null, the lines contain no class.</param>
public sealed class CustomLog(object? parent)
{
    // The engine's log is a listener by default, so that no line is lost if no other listener exists.
    public static event Action<string>? OnInfo = line => EngineLog.Info(line);

    public static event Action<string>? OnWarning = line => EngineLog.Warning(line);

    public static event Action<string>? OnError = line => EngineLog.Error(line);

    public static event Action<LogInfo>? OnInfoGrouped;

    public static event Action<LogInfo>? OnWarningGrouped;

    public static event Action<LogInfo>? OnErrorGrouped;

    /// <summary>If this level is higher than <see cref="DebugLevelEnum.Info"/>, only warnings and errors are written.</summary>
    public DebugLevelEnum Level { get; set; }

    public void Info(object? message)
    {
        if (Level == DebugLevelEnum.Info) Emit(DebugLevelEnum.Info, message, OnInfo, OnInfoGrouped);
    }

    public void LogWarning(string message) => Emit(DebugLevelEnum.Warning, message, OnWarning, OnWarningGrouped);

    public void Error(object? message) => Emit(DebugLevelEnum.Error, message, OnError, OnErrorGrouped);

    public void LogException(Exception exception) => Error(exception);

    private void Emit(DebugLevelEnum level, object? message, Action<string>? plain, Action<LogInfo>? grouped)
    {
        var info = new LogInfo(level, $"{parent?.GetType()}", $"{TimeProvider.System.GetLocalNow():HH:mm:ss}", message);
        plain?.Invoke($"[{info.Time}]|{info.Group}| {info.Message}");
        grouped?.Invoke(info);
    }
}
