using Cinderlot.Engine.Platform;

namespace Cinderlot.Engine;

/// <summary>What a stage stands on. The defaults need no window, no sound device and no stored file.</summary>
public sealed record StageOptions
{
    public TimeProvider TimeProvider { get; init; } = TimeProvider.System;
    public Preferences Preferences { get; init; } = new Preferences();
    public IAudio Audio { get; init; } = new SilentAudio();
    public IDevice Device { get; init; } = new HeadlessDevice();

    /// <summary>The layouts and the art. Without them there are no scenes but those defined in code.</summary>
    public ContentLibrary Content { get; init; } = ContentLibrary.Empty;

    /// <summary>Where the log is written; null keeps it to those who listen to the logger.</summary>
    public TextWriter? LogOutput { get; init; }
}
