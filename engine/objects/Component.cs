using System.Diagnostics.CodeAnalysis;

namespace Cinderlot.Engine;

/// <summary>Something that a scene object is made of.</summary>
public abstract class Component
{
    public SceneObject Owner { get; private set; } = null!;
    public Stage Stage => Owner.Stage;
    public Transform Transform => Owner.Transform;

    /// <summary>The transform of an object that is part of the interface.</summary>
    public RectTransform RectTransform =>
        Owner.Transform as RectTransform ?? throw new InvalidOperationException($"{Owner.Path} has no rect");

    internal bool IsDoomed { get; set; }
    internal bool IsGone { get; private protected set; }

    /// <summary>The members that a layout file has set: a copy takes these along.</summary>
    internal List<Member>? LayoutMembers { get; set; }

    public T? Get<T>() where T : class => Owner.Get<T>();

    public T? GetInParents<T>() where T : class => Owner.GetInParents<T>();

    public T? GetInChildren<T>(bool includeInactive = false) where T : class => Owner.GetInChildren<T>(includeInactive);

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class => Owner.GetAllInChildren<T>(includeInactive);

    /// <summary>Takes this component off its object at the end of the frame.</summary>
    public void Destroy()
    {
        if (!this.Exists()) return;
        IsDoomed = true;
        Stage.DestroyLater(DestroyNow);
    }

    public void DestroyNow()
    {
        if (this is Transform) throw new InvalidOperationException($"{Owner.Path} cannot do without its transform");
        if (IsGone) return;

        End();
        Owner.Detach(this);
    }

    public override string ToString() => Owner is null ? GetType().Name : $"{GetType().Name} on {Owner.Path}";

    /// <summary>Stores a value that the picture depends on; true when it is another one than before.</summary>
    protected bool SetAndRedraw<T>(ref T slot, T value)
    {
        if (EqualityComparer<T>.Default.Equals(slot, value)) return false;
        slot = value;
        Stage.RequestRedraw();
        return true;
    }

    /// <summary>Stores a value that the layout depends on.</summary>
    protected void SetAndRelayout<T>(ref T slot, T value)
    {
        if (SetAndRedraw(ref slot, value)) Transform.InvalidateLayout();
    }

    internal void AttachTo(SceneObject owner) => Owner = owner;

    internal virtual void End() => IsDoomed = IsGone = true;

    /// <summary>The component was added, or its object or one above it has got another parent.</summary>
    internal virtual void OnPlaced() { }

    /// <summary>The size or the pivot of the object's rect has changed.</summary>
    internal virtual void OnRectChanged() { }
}

/// <summary>Tells what is still there from what was destroyed; safe on null.</summary>
public static class Existence
{
    public static bool Exists([NotNullWhen(true)] this Component? component) =>
        component is { IsDoomed: false } && component.Owner.Exists();

    public static bool Exists([NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { IsDoomed: false };
}
