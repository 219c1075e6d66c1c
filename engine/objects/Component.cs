using System.Diagnostics.CodeAnalysis;

namespace Cinderlot.Engine;

/// <summary>The base class of all parts of a scene object.</summary>
public abstract class Component
{
    public SceneObject Owner { get; private set; } = null!;
    public Stage Stage => Owner.Stage;
    public Transform Transform => Owner.Transform;

    /// <summary>The transform of a UI object. Throws for other objects.</summary>
    public RectTransform RectTransform =>
        Owner.Transform as RectTransform ?? throw new InvalidOperationException($"{Owner.Path} has no rect");

    internal bool IsDestroyPending { get; set; }
    internal bool IsDestroyed { get; private protected set; }

    /// <summary>
    /// The members that a layout file has set, without those that engine classes declare. Copies of the object get their values.
    /// </summary>
    internal List<Member>? LayoutMembers { get; set; }

    public T? Get<T>() where T : class => Owner.Get<T>();

    public T? GetInParents<T>() where T : class => Owner.GetInParents<T>();

    public T? GetInChildren<T>(bool includeInactive = false) where T : class => Owner.GetInChildren<T>(includeInactive);

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class => Owner.GetAllInChildren<T>(includeInactive);

    /// <summary>Removes this component from its object at the end of the frame.</summary>
    public void Destroy()
    {
        if (!this.Exists()) return;
        IsDestroyPending = true;
        Stage.DestroyLater(DestroyNow);
    }

    public void DestroyNow()
    {
        if (this is Transform) throw new InvalidOperationException($"The transform of {Owner.Path} cannot be removed");
        if (IsDestroyed) return;

        End();
        Owner.Detach(this);
    }

    public override string ToString() => Owner is null ? GetType().Name : $"{GetType().Name} on {Owner.Path}";

    /// <summary>Sets a value that affects the picture. Returns whether it has changed.</summary>
    protected bool SetAndRedraw<T>(ref T slot, T value)
    {
        if (EqualityComparer<T>.Default.Equals(slot, value)) return false;
        slot = value;
        Stage.RequestRedraw();
        return true;
    }

    /// <summary>Sets a value that affects the layout. If the value has changed, marks the layout as outdated.</summary>
    protected void SetAndRelayout<T>(ref T slot, T value)
    {
        if (SetAndRedraw(ref slot, value)) Transform.InvalidateLayout();
    }

    internal void AttachTo(SceneObject owner) => Owner = owner;

    internal virtual void End() => IsDestroyPending = IsDestroyed = true;

    /// <summary>Called when the component was added, or when its object or one above it has got another parent.</summary>
    internal virtual void OnPlaced() { }

    /// <summary>Called when the size or the pivot of the object's rectangle has changed.</summary>
    internal virtual void OnRectChanged() { }
}

/// <summary>Checks whether an object or component still exists. Also works with null.</summary>
public static class Existence
{
    public static bool Exists([NotNullWhen(true)] this Component? component) =>
        component is { IsDestroyPending: false } && component.Owner.Exists();

    public static bool Exists([NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { IsDestroyPending: false };
}
