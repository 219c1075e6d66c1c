using System.Numerics;
using System.Runtime.InteropServices;

namespace Cinderlot.Engine;

/// <summary>The position of an object in the scene's tree and in space.</summary>
public class Transform : Component
{
    private readonly List<Transform> children = [];
    private Vector3 localPosition;
    private Matrix4x4 localToWorld;
    private bool isStale = true;

    internal Transform() { }

    public Transform? Parent { get; private set; }

    /// <summary>The children in drawing order, which is also the order of cells in a layout.</summary>
    public IReadOnlyList<Transform> Children => children;

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            List<Transform> siblings = Siblings;
            int index = Math.Clamp(value, 0, Math.Max(0, siblings.Count - 1));
            if (index == SiblingIndex || !siblings.Remove(this)) return;

            siblings.Insert(index, this);
            Owner.MarkChanged();
        }
    }

    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set => Change(ref localPosition, value);
    }

    public Vector3 LocalScale { get; set => Change(ref field, value); } = Vector3.One;

    public Quaternion LocalRotation { get; set => Change(ref field, value); } = Quaternion.Identity;

    public Vector3 LocalEuler
    {
        get => LocalRotation.ToEuler();
        set => LocalRotation = value.ToRotation();
    }

    /// <summary>The local scale, if it is the same on all axes.</summary>
    public float Scale
    {
        get => LocalScale.X;
        set => LocalScale = new(value);
    }

    /// <summary>The local rotation about z in degrees, counter-clockwise.</summary>
    public float Angle
    {
        get => LocalEuler.Z;
        set => LocalEuler = new(0, 0, value);
    }

    /// <summary>
    /// An additional offset to the right and down, which layout groups do not change. For example, a layout file can use it to move a
    /// button down while the button is pressed.
    /// </summary>
    public Vector2 Shift { get; set => Change(ref field, value); }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = (Parent?.PointToLocal(value) ?? value) - new Vector3(Shift.X, -Shift.Y, 0);
    }

    public Quaternion Rotation
    {
        get => Parent is null ? LocalRotation : Parent.Rotation * LocalRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    public Vector3 WorldScale => Parent is null ? LocalScale : Parent.WorldScale * LocalScale;

    public Matrix4x4 LocalToWorld
    {
        get
        {
            Stage.Layout.Flush();
            if (!isStale) return localToWorld;

            localToWorld = Matrix4x4.CreateScale(LocalScale) * Matrix4x4.CreateFromQuaternion(LocalRotation);
            localToWorld.Translation = LocalPosition + new Vector3(Shift.X, -Shift.Y, 0);
            if (Parent is not null) localToWorld *= Parent.LocalToWorld;
            isStale = false;
            return localToWorld;
        }
    }

    internal ReadOnlySpan<Transform> ChildSpan => CollectionsMarshal.AsSpan(children);
    internal int Depth => Parent is null ? 0 : Parent.Depth + 1;

    private List<Transform> Siblings => Parent?.children ?? Owner.Scene.RootTransforms;

    private Matrix4x4 WorldToLocal => Matrix4x4.Invert(LocalToWorld, out Matrix4x4 inverse) ? inverse : default;

    public Vector3 PointToWorld(Vector3 point) => Vector3.Transform(point, LocalToWorld);

    public Vector3 PointToLocal(Vector3 point) => Vector3.Transform(point, WorldToLocal);

    public void MoveFirst() => SiblingIndex = 0;

    public void MoveLast() => SiblingIndex = int.MaxValue;

    /// <summary>Finds the direct child with this name.</summary>
    public Transform? Find(string name) => children.Find(child => child.Owner.Name == name);

    /// <summary>Whether the ancestor is above this transform. Also true for the transform itself.</summary>
    public bool IsBelow(Transform ancestor) => this == ancestor || (Parent?.IsBelow(ancestor) ?? false);

    /// <summary>Makes the object the last child of a new parent, or a root of its scene if the parent is null.</summary>
    public void SetParent(Transform? parent, bool keepWorldPosition = true)
    {
        if (parent == Parent) return;
        if (parent?.IsBelow(this) == true) throw new ArgumentException($"{Owner.Path} cannot be moved below itself", nameof(parent));

        (Vector3 position, Quaternion rotation, Vector3 scale) = keepWorldPosition ? (Position, Rotation, WorldScale) : default;
        Owner.MarkChanged();
        Leave();
        Join(parent);
        Owner.OnMoved(parent?.Owner.Scene ?? Owner.Scene);
        if (keepWorldPosition)
        {
            Vector3 above = parent?.WorldScale ?? Vector3.One;
            if (above.X * above.Y * above.Z != 0) LocalScale = scale / above;
            Position = position;
            Rotation = rotation;
        }

        Owner.UpdateActivity();
    }

    internal virtual void Join(Transform? parent)
    {
        Parent = parent;
        Siblings.Add(this);
        Invalidate();
        Owner.MarkChanged();
    }

    internal void Leave()
    {
        Siblings.Remove(this);
        Parent = null;
    }

    internal virtual void InvalidateLayout() { }

    internal virtual void CopyFrom(Transform source)
    {
        localPosition = source.localPosition;
        LocalRotation = source.LocalRotation;
        LocalScale = source.LocalScale;
        Shift = source.Shift;
    }

    private protected void Invalidate()
    {
        if (Owner.ActiveInHierarchy) Stage.RequestRedraw();

        // If the matrix of this object is already outdated, all matrices below it are, too. So they need not be marked again.
        if (isStale) return;
        isStale = true;
        foreach (Transform child in ChildSpan) child.Invalidate();
    }

    private protected bool Change<T>(ref T slot, T value) where T : IEquatable<T>
    {
        if (slot.Equals(value)) return false;
        slot = value;
        Invalidate();
        return true;
    }
}
