namespace Cinderlot.Engine;

/// <summary>Loads and unloads scenes in addition to the first one. Both happen at the start of a frame, not within the call.</summary>
public sealed class SceneSet
{
    private readonly Stage stage;
    private readonly Dictionary<string, Action<Scene>> definitions = [];
    private readonly Queue<Action> operations = new();
    private readonly List<Scene> loaded = [];

    internal SceneSet(Stage stage) => this.stage = stage;

    /// <summary>Raised when the scene's objects have been created and injected, except for postponed windows.</summary>
    public event Action<Scene>? SceneLoaded;

    public event Action<Scene>? SceneUnloaded;

    /// <summary>Raised with the name of a scene that could not be created, and the error.</summary>
    public event Action<string, Exception>? SceneFailed;

    /// <summary>The scenes that were loaded in addition to the first one, in order.</summary>
    public IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>
    /// Defines a scene by code instead of a layout file. If no delegate is given, the scene is empty, which is enough for tests without
    /// views.
    /// </summary>
    public void Define(string name, Action<Scene>? fill = null) => definitions[name] = fill ?? (_ => { });

    /// <summary>
    /// Whether a player is watching. If so, windows that are not needed yet are created between the frames, and all remaining ones when the
    /// player clicks or presses a key. Otherwise, all are created immediately.
    /// </summary>
    public bool IsWatched { get; set; }

    public bool CanLoad(string name) => definitions.ContainsKey(name) || stage.Resources.HasScene(name);

    public SceneOperation LoadAsync(string name)
    {
        RequireDefinition(name);
        return Enqueue(operation =>
        {
            var scene = new Scene(stage, name);
            operation.IsDone = true;
            try
            {
                Fill(scene, name);
            }
            catch (Exception failure)
            {
                operation.Failure = failure;
                Log.Raise(SceneFailed, handler => handler(name, failure));
                throw;
            }

            loaded.Add(scene);
            scene.InjectAndWake();
            Log.Raise(SceneLoaded, handler => handler(scene));
        });
    }

    public SceneOperation UnloadAsync(string name) => Enqueue(operation =>
    {
        operation.IsDone = true;
        if (loaded.Find(scene => scene.Name == name) is not { } scene) return;

        loaded.Remove(scene);
        scene.Destroy();
        Log.Raise(SceneUnloaded, handler => handler(scene));
    });

    internal void Fill(Scene scene, string name)
    {
        RequireDefinition(name);
        if (definitions.TryGetValue(name, out Action<Scene>? fill)) fill(scene);
        else stage.Resources.FillScene(scene, name);

        if (!IsWatched) scene.CreateAll();
    }

    /// <summary>Creates one window that a scene has postponed. Returns false if none is due.</summary>
    internal bool CreateNext()
    {
        Scene? unfinished = loaded.Prepend(stage.FirstScene)
            .Where(scene => scene.Later.TryPeek(out PostponedWindow? next) && next.Due <= stage.Clock.Real)
            .MinBy(scene => scene.Later.Peek().Turn);
        if (unfinished is null) return false;

        long smoothBefore = stage.SmoothRevision;
        Log.RunSafely(unfinished.CreateNext);

        // Some windows hide themselves only when they start. Before that, they could block the click for which they were created.
        stage.Behaviours.StartPending();
        stage.SmoothRevision = smoothBefore; // The new window is invisible, so it does not need the full frame rate
        return true;
    }

    internal void CreateAll()
    {
        while (CreateNext()) { }
    }

    internal void FinishOperations()
    {
        for (int left = operations.Count; left > 0; left--) Log.RunSafely(operations.Dequeue());
    }

    internal void DestroyAll()
    {
        for (int i = loaded.Count - 1; i >= 0; i--) loaded[i].Destroy();
        loaded.Clear();
    }

    private void RequireDefinition(string name)
    {
        if (!CanLoad(name)) throw new ArgumentException($"There is no scene \"{name}\"", nameof(name));
    }

    private SceneOperation Enqueue(Action<SceneOperation> work)
    {
        var operation = new SceneOperation();
        operations.Enqueue(() => work(operation));
        return operation;
    }
}
