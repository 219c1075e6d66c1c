namespace Cinderlot.Engine;

/// <summary>
/// A member of an object or of one of its components. It contains no reference to the object, so it can also be used with copies.
/// </summary>
internal sealed record Slot(Type Holder, Member Member)
{
    /// <summary>Finds a member by name: first on the object, then on its transform, and then on its other components in order.</summary>
    public static Slot? Find(SceneObject owner, string name) =>
        Find(typeof(SceneObject), name)
        ?? owner.Components.Select(component => Find(component.GetType(), name)).FirstOrDefault(slot => slot is not null);

    public static Slot? Find(Type holder, string name) => Member.Find(holder, name) is { } member ? new(holder, member) : null;

    public object? HolderOn(SceneObject owner) =>
        Holder == typeof(SceneObject) ? owner : owner.Components.FirstOrDefault(Holder.IsInstanceOfType);
}
