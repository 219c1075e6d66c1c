namespace Cinderlot.Engine;

/// <summary>Loads scenes beside the first one and unloads them. Nothing finishes inside the call that starts it.</summary>
public interface IScenes
{
    /// <summary>Raised when the scene's objects exist and are injected.</summary>
    event Action<Scene>? SceneLoaded;

    event Action<Scene>? SceneUnloaded;

    /// <summary>The scenes beside the first one, in the order in which they were loaded.</summary>
    IReadOnlyList<Scene> Loaded { get; }

    bool CanLoad(string name);

    SceneOperation LoadAsync(string name);

    SceneOperation UnloadAsync(string name);
}

/// <summary>A load or an unload that has been started.</summary>
public sealed class SceneOperation
{
    public bool IsDone { get; internal set; }
    public float Progress => IsDone ? 1 : 0;

    /// <summary>Why the scene could not be built. The load is done then too, but the scene is neither loaded nor announced.</summary>
    public Exception? Failure { get; internal set; }
}
