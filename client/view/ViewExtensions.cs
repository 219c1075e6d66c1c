using System.Numerics;

namespace Brassfold.Cinderlot.View;

/// <summary>Extension methods for templates, transforms, vectors, buttons and toggles.</summary>
public static class ViewExtensions
{
    /// <summary>Adds a copy of a template as the last child of the template's parent.</summary>
    public static T Clone<T>(this T template, bool active = true) where T : Component =>
        template.CloneChild(template.Transform.Parent, active);

    /// <summary>
    /// Adds a copy of a template as the last child of the template's parent, and calls <paramref name="fill"/> with the copy.
    /// </summary>
    public static T Clone<T>(this T template, Action<T> fill) where T : Component
    {
        T copy = template.Clone();
        fill(copy);
        return copy;
    }

    public static T CloneChild<T>(this T template, Transform? parent, bool active = true) where T : Component
    {
        T copy = template.Copy(parent);
        copy.Owner.SetActive(active);
        return copy;
    }

    /// <summary>Destroys the objects of these copies and empties the collection.</summary>
    public static void DestroyAll<T>(this ICollection<T> copies) where T : Component
    {
        foreach (T copy in copies) copy.Owner.Destroy();
        copies.Clear();
    }

    /// <summary>Moves the object to the origin of a new parent and resets its scale.</summary>
    public static void SetParentClear(this Transform transform, Transform parent)
    {
        transform.SetParent(parent, keepWorldPosition: false);
        transform.LocalPosition = Vector3.Zero;
        transform.LocalScale = Vector3.One;
    }

    /// <summary>
    /// Sets a position only if it differs from the current one. Use this method for positions that are set in every frame. Setting the same
    /// position again can change it slightly, because its conversion to the parent's coordinates rounds it.
    /// </summary>
    public static void UpdatePosition(this Transform transform, Vector3 position)
    {
        if (transform.Position != position) transform.Position = position;
    }

    public static int ActiveChildCount(this Transform transform) => transform.Children.Count(child => child.Owner.ActiveInHierarchy);

    public static List<Transform> ActiveChilds(this Transform transform) =>
        [.. transform.Children.Where(child => child.Owner.ActiveInHierarchy)];

    public static bool IsZero(this Vector2 vector) => vector.LengthSquared() < 0.01f;

    public static void AddSingleAction(this Button button, Action? action)
    {
        button.OnClick.RemoveAll();
        if (action is not null) button.OnClick.Add(action);
    }

    public static void AddSingleAction(this Toggle toggle, Action<bool> action)
    {
        toggle.OnValueChanged.RemoveAll();
        toggle.OnValueChanged.Add(action);
    }
}
