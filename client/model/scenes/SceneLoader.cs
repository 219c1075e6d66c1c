using Brassfold.Common.Model.Loading;

namespace Brassfold.Common.Model;

public interface ISceneLoader
{
    event Action OnLoadingStart;

    /// <summary>
    /// Raised once for each call of <see cref="Load"/>, when its scene has been loaded, unless it is already being unloaded. Never raised
    /// during the call.
    /// </summary>
    event Action OnLoadingComplete;

    bool IsLoading { get; }

    void Load(string sceneName);
    Task<Scene> LoadAsync(string sceneName, IProgress<LoadingInfo>? progress = null);
    void Unload(string sceneName);
    void Unload();

    /// <summary>Whether the scene is loaded. Returns false as soon as <see cref="Unload(string)"/> has been called.</summary>
    bool SceneLoaded(string sceneName);
}

/// <summary>Loads a scene only if it is not loaded yet, even if several callers request it at the same time.</summary>
public sealed class SceneLoader : ISceneLoader
{
    private const string Status = "loading_scenes";

    private readonly SceneSet scenes;

    // The engine loads and unloads scenes one after another. These lists contain the requests that are not complete yet.
    private readonly List<RunningLoad> loads = [];
    private readonly List<string> unloads = [];

    public SceneLoader(SceneSet scenes)
    {
        this.scenes = scenes;
        scenes.SceneLoaded += scene => TakeFirstLoad(scene.Name)?.Done.SetResult(scene);
        scenes.SceneFailed += Scenes_SceneFailed;
        scenes.SceneUnloaded += scene => unloads.Remove(scene.Name);
    }

    public event Action? OnLoadingStart;

    public event Action? OnLoadingComplete;

    public bool IsLoading => loads.Count > 0;

    public void Load(string sceneName) => Begin(sceneName).ContinueWithCallbacks(() =>
    {
        if (SceneLoaded(sceneName)) OnLoadingComplete?.Invoke();
    });

    public async Task<Scene> LoadAsync(string sceneName, IProgress<LoadingInfo>? progress = null)
    {
        Log.Info($"[Loading] \"{sceneName}\" loading started");
        Task<Scene> load = Begin(sceneName);
        if (load.IsCompleted) return await load;

        progress?.Report(new(Status, 0.1f));
        Scene scene = await load;
        progress?.Report(new(Status, 1));
        return scene;
    }

    public void Unload(string sceneName)
    {
        if (FindLoad(sceneName) is { } load) load.IsUnloading = true;
        else if (!SceneLoaded(sceneName)) return;

        unloads.Add(sceneName);
        scenes.UnloadAsync(sceneName);
    }

    public void Unload()
    {
        foreach (Scene scene in scenes.Loaded.ToArray()) Unload(scene.Name);
    }

    public bool SceneLoaded(string sceneName) => FindScene(sceneName) is not null;

    private Task<Scene> Begin(string sceneName)
    {
        if (!scenes.CanLoad(sceneName)) throw new ArgumentException($"Cannot load scene. Scene with name {sceneName} not found");
        if (FindLoad(sceneName) is { } running) return running.Done.Task;
        if (FindScene(sceneName) is { } scene) return Task.FromResult(scene);

        var load = new RunningLoad(sceneName);
        loads.Add(load);
        scenes.LoadAsync(sceneName);
        OnLoadingStart?.Invoke();
        return load.Done.Task;
    }

    private RunningLoad? FindLoad(string sceneName) => loads.Find(load => load.Name == sceneName && !load.IsUnloading);

    private Scene? FindScene(string sceneName) =>
        unloads.Contains(sceneName) ? null : scenes.Loaded.FirstOrDefault(scene => scene.Name == sceneName);

    private RunningLoad? TakeFirstLoad(string sceneName)
    {
        RunningLoad? finished = loads.Find(load => load.Name == sceneName);
        if (finished is not null) loads.Remove(finished);
        return finished;
    }

    private void Scenes_SceneFailed(string sceneName, Exception failure)
    {
        if (TakeFirstLoad(sceneName) is not { } failed) return;

        // The engine reports no end of the unloading, because it finds no scene.
        if (failed.IsUnloading) unloads.Remove(sceneName);
        failed.Done.SetException(failure);
    }

    private sealed class RunningLoad(string name)
    {
        public string Name => name;

        public TaskCompletionSource<Scene> Done { get; } = new();

        /// <summary>Whether the scene will be unloaded as soon as it has been loaded.</summary>
        public bool IsUnloading { get; set; }
    }
}
