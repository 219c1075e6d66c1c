using Cinderlot.Engine.Ui;

namespace Cinderlot.Engine;

/// <summary>A named object in a scene, with a transform and other components.</summary>
public sealed partial class SceneObject
{
    // The array is replaced with every change, so that callbacks can add or remove components while a loop uses it.
    private Component[] components;
    private bool active = true;
    private bool isDestroyed;

    /// <summary>Creates an empty object with a plain transform. Without a parent, it becomes a root of the first scene.</summary>
    public SceneObject(string name, Transform? parent = null) : this(name, new Transform(), parent) { }

    internal SceneObject(string name, Transform transform, Transform? parent, Scene? scene = null)
    {
        Name = name;
        Scene = parent?.Owner.Scene ?? scene ?? Stage.Current.FirstScene;
        Transform = transform;
        components = [transform];
        ActiveInHierarchy = parent?.Owner.ActiveInHierarchy ?? true;
        transform.AttachTo(this);
        transform.Join(parent);
    }

    public string Name { get; set; }
    public Scene Scene { get; private set; }
    public Stage Stage => Scene.Stage;
    public Transform Transform { get; }
    public IReadOnlyList<Component> Components => components;
    public bool ActiveInHierarchy { get; private set; }

    public bool Active
    {
        get => active;
        set => SetActive(value);
    }

    /// <summary>The names from the root to this object, for messages.</summary>
    public string Path => Transform.Parent is { } parent ? $"{parent.Owner.Path}/{Name}" : Name;

    internal ReadOnlySpan<Component> ComponentSpan => components;
    internal bool IsDestroyPending { get; private set; }

    /// <summary>
    /// True while the object is being created or injected, and always for the templates and the camera in <see cref="Stage.Backstage"/>.
    /// Its behaviours are then neither shown nor started.
    /// </summary>
    internal bool IsDormant { get; set; }

    /// <summary>Creates an empty UI object.</summary>
    public static SceneObject WithRect(string name, Transform? parent = null) => new(name, new RectTransform(), parent);

    public void SetActive(bool value)
    {
        if (active == value || isDestroyed) return;
        active = value;
        MarkChanged();
        UpdateActivity();
    }

    public T Add<T>() where T : Component, new() => Attach(new T());

    public Component Add(Type type) => Attach((Component)Activator.CreateInstance(type, nonPublic: true)!);

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>
    /// Destroys the object and all objects below it at the end of the frame. <see cref="Existence.Exists(SceneObject?)"/> returns false
    /// immediately.
    /// </summary>
    public void Destroy()
    {
        if (IsDestroyPending) return;
        MarkDestroyed();
        MarkChanged();
        Stage.DestroyLater(DestroyNow);
    }

    public void DestroyNow()
    {
        if (isDestroyed) return;
        MarkDestroyed();
        MarkChanged();
        End();
        Transform.Leave();
    }

    public override string ToString() => Path;

    internal void Detach(Component component)
    {
        MarkChanged();
        components = Array.FindAll(components, other => other != component);
    }

    /// <summary>
    /// Requests an update of picture and layout after an object or component was added, removed, shown, hidden or moved within the tree.
    /// </summary>
    internal void MarkChanged()
    {
        Stage.RequestRedraw();
        Transform.InvalidateLayout();
    }

    internal void Wake()
    {
        foreach (SceneObject each in Subtree()) each.IsDormant = false;
        RefreshBehaviours();
    }

    internal void FitCanvases() => GetAllInChildren<Canvas>(includeInactive: true).ForEach(canvas => canvas.FitToScreen());

    internal void OnMoved(Scene scene)
    {
        Scene = scene;
        foreach (Component component in components) component.OnPlaced();
        foreach (Transform child in Transform.ChildSpan) child.Owner.OnMoved(scene);
    }

    internal void UpdateActivity()
    {
        // All flags of the objects below are updated before any callback can read them.
        if (SpreadActivity()) RefreshBehaviours();
    }

    private T Attach<T>(T component) where T : Component
    {
        if (component is Transform) throw new InvalidOperationException($"{Path} has a transform already");
        component.AttachTo(this);
        components = [.. components, component];
        component.OnPlaced();
        MarkChanged();
        (component as Behaviour)?.Refresh();
        return component;
    }

    private bool SpreadActivity()
    {
        bool now = active && !isDestroyed && (Transform.Parent?.Owner.ActiveInHierarchy ?? true);
        if (now == ActiveInHierarchy) return false;

        ActiveInHierarchy = now;
        if (now) Transform.InvalidateLayout();
        foreach (Transform child in Transform.ChildSpan) child.Owner.SpreadActivity();
        return true;
    }

    private void RefreshBehaviours()
    {
        foreach (Component component in components) (component as Behaviour)?.Refresh();
        foreach (Transform child in Transform.ChildSpan.ToArray()) child.Owner.RefreshBehaviours();
    }

    private void MarkDestroyed()
    {
        IsDestroyPending = true;
        foreach (Transform child in Transform.ChildSpan) child.Owner.MarkDestroyed();
    }

    private void End()
    {
        isDestroyed = true;
        foreach (Component component in components) component.End();
        foreach (Transform child in Transform.ChildSpan.ToArray()) child.Owner.End();
        ActiveInHierarchy = false;
    }
}
