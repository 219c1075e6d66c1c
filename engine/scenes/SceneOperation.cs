namespace Cinderlot.Engine;

/// <summary>A load or an unload that has been started.</summary>
public sealed class SceneOperation
{
    public bool IsDone { get; internal set; }

    /// <summary>Why the scene could not be built. The load is done then too, but the scene is neither loaded nor announced.</summary>
    public Exception? Failure { get; internal set; }
}
