using Cinderlot.Engine.Platform;

namespace Cinderlot.Engine;

/// <summary>The services of a stage. The defaults need no window, no sound device and no files.</summary>
public sealed record StageOptions
{
    public TimeProvider TimeProvider { get; init; } = TimeProvider.System;
    public Preferences Preferences { get; init; } = new Preferences();
    public IAudio Audio { get; init; } = new SilentAudio();
    public IDevice Device { get; init; } = new HeadlessDevice();

    /// <summary>The layouts and the art. By default, there are none, so scenes can only be created by code.</summary>
    public ContentLibrary Content { get; init; } = ContentLibrary.Empty;

    /// <summary>Receives the log. If null, the log is available only to listeners of the logger.</summary>
    public TextWriter? LogOutput { get; init; }
}
