namespace Cinderlot.Engine;

/// <summary>Loads scenes beside the first one and unloads them. Nothing finishes inside the call that starts it.</summary>
public sealed class SceneSet
{
    private readonly Stage stage;
    private readonly Dictionary<string, Action<Scene>> definitions = [];
    private readonly Queue<Action> operations = new();
    private readonly List<Scene> loaded = [];

    internal SceneSet(Stage stage) => this.stage = stage;

    /// <summary>Raised when the scene's objects exist and are injected.</summary>
    public event Action<Scene>? SceneLoaded;

    public event Action<Scene>? SceneUnloaded;

    /// <summary>The scenes beside the first one, in the order in which they were loaded.</summary>
    public IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>
    /// Fills the scene of this name from code instead of its layout file; without a filler it is empty, for runs without views.
    /// </summary>
    public void Define(string name, Action<Scene>? fill = null) => definitions[name] = fill ?? (_ => { });

    /// <summary>
    /// Whether a player looks on. Then the windows that a scene may show later are made between the frames, and all that are still missing
    /// when he clicks or presses a key; otherwise at once.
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

        if (!IsWatched) scene.MakeAllAtOnce();
    }

    /// <summary>Makes one window that a scene has left for later; false when there is none.</summary>
    internal bool MakeNext()
    {
        Scene? unfinished = loaded.Prepend(stage.FirstScene).Where(scene => scene.Later.Count > 0).MinBy(scene => scene.Later.Peek().Turn);
        if (unfinished is null) return false;

        long smoothBefore = stage.SmoothRevision;
        Log.Guard(unfinished.MakeNext);
        stage.Behaviours.StartPending(); // a closed window must not lie in the way of the click that had it made
        stage.SmoothRevision = smoothBefore; // nobody sees it yet, so nothing has moved
        return true;
    }

    internal void MakeAll()
    {
        while (MakeNext()) { }
    }

    internal void FinishOperations()
    {
        for (int left = operations.Count; left > 0; left--) Log.Guard(operations.Dequeue());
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
