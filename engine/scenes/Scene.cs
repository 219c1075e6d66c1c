namespace Cinderlot.Engine;

/// <summary>Objects that are loaded and unloaded together.</summary>
public sealed class Scene
{
    internal Scene(Stage stage, string name) => (Stage, Name) = (stage, name);

    public Stage Stage { get; }
    public string Name { get; }
    public IEnumerable<SceneObject> Roots => RootTransforms.Select(root => root.Owner);

    internal List<Transform> RootTransforms { get; } = [];

    /// <summary>
    /// Each makes one of the windows that the layout wants only after the scene's first picture. Those of an earlier turn come first in
    /// all scenes.
    /// </summary>
    internal Queue<(int Turn, Func<SceneObject> Make)> Later { get; } = new();

    /// <summary>Adds a root whose behaviours wait for their injection: the way to fill a scene from code.</summary>
    public SceneObject AddRoot(string name) => new(name, new Transform(), null, this) { IsDormant = true };

    /// <summary>All such components, those of inactive objects too.</summary>
    public List<T> GetAll<T>() where T : class => [.. Roots.SelectMany(root => root.GetAllInChildren<T>(includeInactive: true))];

    public override string ToString() => Name;

    internal void InjectAndWake() => InjectAndWake([.. Roots]);

    /// <summary>Makes what is left for later while the scene is still being put together.</summary>
    internal void MakeAllAtOnce()
    {
        while (Later.TryDequeue(out (int, Func<SceneObject> Make) window)) window.Make();
    }

    /// <summary>Adds the next window to the scene as it stands.</summary>
    internal void MakeNext() => InjectAndWake(Later.Dequeue().Make());

    internal void Destroy()
    {
        Later.Clear();
        foreach (SceneObject root in Roots.ToArray()) root.DestroyNow();
    }

    private void InjectAndWake(params SceneObject[] made)
    {
        foreach (Behaviour behaviour in made.SelectMany(root => root.GetAllInChildren<Behaviour>(includeInactive: true)).ToArray())
            Log.Guard(behaviour, Stage.Container.Inject);
        foreach (SceneObject root in made) root.Wake();
    }
}
