namespace Cinderlot.Engine;

// The generic search methods accept classes and interfaces. They also search the object itself.
public sealed partial class SceneObject
{
    public T? Get<T>() where T : class
    {
        foreach (Component component in components)
        {
            if (component is T found) return found;
        }

        return null;
    }

    public List<T> GetAll<T>() where T : class => [.. components.OfType<T>()];

    public T? GetInParents<T>() where T : class => Get<T>() ?? Transform.Parent?.Owner.GetInParents<T>();

    public T? GetInChildren<T>(bool includeInactive = false) where T : class => InChildren<T>(includeInactive).FirstOrDefault();

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class => [.. InChildren<T>(includeInactive)];

    /// <summary>Finds the first object with this name below this one, including inactive objects.</summary>
    public SceneObject? FindBelow(string name) => Subtree().Skip(1).FirstOrDefault(each => each.Name == name);

    /// <summary>Returns this object and all objects below it. Parents come before their children.</summary>
    public List<SceneObject> Subtree(bool includeInactive = true)
    {
        List<SceneObject> found = [];
        Collect(this);
        return found;

        void Collect(SceneObject each)
        {
            found.Add(each);
            foreach (Transform child in each.Transform.ChildSpan)
            {
                if (includeInactive || child.Owner.Active) Collect(child.Owner);
            }
        }
    }

    private IEnumerable<T> InChildren<T>(bool includeInactive) => Subtree(includeInactive).SelectMany(each => each.components.OfType<T>());
}
