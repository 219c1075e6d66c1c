namespace Cinderlot.Engine;

/// <summary>Objects that are loaded and unloaded together.</summary>
public sealed class Scene
{
    internal Scene(Stage stage, string name) => (Stage, Name) = (stage, name);

    public Stage Stage { get; }
    public string Name { get; }
    public IEnumerable<SceneObject> Roots => RootTransforms.Select(root => root.Owner);

    internal List<Transform> RootTransforms { get; } = [];

    /// <summary>Adds a root whose behaviours wait for their injection: the way to fill a scene from code.</summary>
    public SceneObject AddRoot(string name) => new(name, new Transform(), null, this) { IsDormant = true };

    /// <summary>All such components, those of inactive objects too.</summary>
    public List<T> GetAll<T>() where T : class => [.. Roots.SelectMany(root => root.GetAllInChildren<T>(includeInactive: true))];

    public override string ToString() => Name;

    internal void InjectAndWake()
    {
        foreach (Behaviour behaviour in GetAll<Behaviour>()) Log.Guard(behaviour, Stage.Container.Inject);
        foreach (SceneObject root in Roots.ToArray()) root.Wake();
    }

    internal void Destroy()
    {
        foreach (SceneObject root in Roots.ToArray()) root.DestroyNow();
    }
}
