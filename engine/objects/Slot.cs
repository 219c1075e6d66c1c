namespace Cinderlot.Engine;

/// <summary>A member of an object, of its transform or of one of its components, which can be found again on a copy.</summary>
internal sealed record Slot(Type Holder, Member Member)
{
    /// <summary>The first that has a member of this name: the object, its transform, then its components in their order.</summary>
    public static Slot? Find(SceneObject owner, string name) =>
        Find(typeof(SceneObject), name)
        ?? owner.Components.Select(component => Find(component.GetType(), name)).FirstOrDefault(slot => slot is not null);

    public static Slot? Find(Type holder, string name) => Member.Find(holder, name) is { } member ? new(holder, member) : null;

    public object? HolderOn(SceneObject owner) =>
        Holder == typeof(SceneObject) ? owner : owner.Components.FirstOrDefault(Holder.IsInstanceOfType);
}
