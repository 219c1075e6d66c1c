namespace Cinderlot.Engine;

/// <summary>The loading or unloading of a scene.</summary>
public sealed class SceneOperation
{
    public bool IsDone { get; internal set; }

    /// <summary>The error if the scene could not be created. In this case, the operation is done, but the scene is not loaded.</summary>
    public Exception? Failure { get; internal set; }
}
