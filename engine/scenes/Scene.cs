namespace Cinderlot.Engine;

/// <summary>A group of objects that are loaded and unloaded together.</summary>
public sealed class Scene
{
    internal Scene(Stage stage, string name) => (Stage, Name) = (stage, name);

    public Stage Stage { get; }
    public string Name { get; }
    public IEnumerable<SceneObject> Roots => RootTransforms.Select(root => root.Owner);

    internal List<Transform> RootTransforms { get; } = [];

    /// <summary>The windows that are not needed for the scene's first frame and have not been created yet.</summary>
    internal Queue<PostponedWindow> Later { get; } = new();

    /// <summary>Adds a root object whose behaviours are inactive until they are injected. Use this to fill a scene from code.</summary>
    public SceneObject AddRoot(string name) => new(name, new Transform(), null, this) { IsDormant = true };

    /// <summary>Returns all components of a type, including those of inactive objects.</summary>
    public List<T> GetAll<T>() where T : class => [.. Roots.SelectMany(root => root.GetAllInChildren<T>(includeInactive: true))];

    public override string ToString() => Name;

    internal void InjectAndWake() => InjectAndWake([.. Roots]);

    /// <summary>Creates all remaining windows while the scene is still being built.</summary>
    internal void CreateAll()
    {
        while (Later.TryDequeue(out PostponedWindow? window)) window.Create();
    }

    /// <summary>Creates the next window and adds it to the running scene. After an error, puts it back in the queue.</summary>
    internal void CreateNext()
    {
        PostponedWindow window = Later.Dequeue();
        if (window.TryCreate(Stage.Clock.Real) is { } made) InjectAndWake(made);
        else if (window.CanRetry) Later.Enqueue(window);
    }

    internal void Destroy()
    {
        Later.Clear();
        foreach (SceneObject root in Roots.ToArray()) root.DestroyNow();
    }

    private void InjectAndWake(params SceneObject[] made)
    {
        foreach (Behaviour behaviour in made.SelectMany(root => root.GetAllInChildren<Behaviour>(includeInactive: true)).ToArray())
            Log.RunSafely(behaviour, Stage.Container.Inject);
        foreach (SceneObject root in made) root.Wake();
    }
}
