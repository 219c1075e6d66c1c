using System.Collections;

namespace Cinderlot.Engine;

/// <summary>
/// Copies objects. Of the members that a view itself declares, only those that its layout has set are copied. Listeners, bindings and
/// injected services are not copied.
/// </summary>
public static class Copier
{
    /// <summary>
    /// Copies an object with everything below it. The copy becomes the last child of the parent and keeps the local position and the active
    /// flag.
    /// </summary>
    public static SceneObject Copy(this SceneObject template, Transform? parent)
    {
        SceneObject copy = template.CopyWithoutWaking(parent);
        copy.Wake();
        return copy;
    }

    /// <summary>Copies the component's object, and returns the copy of the component.</summary>
    public static T Copy<T>(this T template, Transform? parent) where T : Component => template.FindCopy(template.Owner.Copy(parent));

    private static T FindCopy<T>(this T template, SceneObject copy) where T : Component
    {
        int rank = template.Owner.GetAll<T>().IndexOf(template);
        return copy.GetAll<T>().ElementAtOrDefault(rank) ?? throw new InvalidOperationException($"The copy of {template} is gone");
    }

    private static SceneObject CopyWithoutWaking(this SceneObject template, Transform? parent)
    {
        using LayoutQueue.Holding holding = template.Stage.Layout.Hold();

        // The objects are collected before copying, because the parent may itself be part of the template.
        List<SceneObject> sources = template.Subtree().FindAll(source => source == template || !source.IsDestroyPending);
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        foreach (SceneObject source in sources)
            CopyObject(source, source == template ? parent : (Transform)copies[source.Transform.Parent!], copies);

        foreach (SceneObject source in sources)
        {
            foreach (Component component in source.ComponentSpan[1..]) CopyMembers(component, (Component)copies[component], copies);
        }

        var copy = (SceneObject)copies[template];
        copy.FitCanvases();
        return copy;
    }

    private static void CopyObject(SceneObject source, Transform? parent, Dictionary<object, object> copies)
    {
        Transform transform = source.Transform is RectTransform ? new RectTransform() : new Transform();
        var copy = new SceneObject(source.Name, transform, parent, source.Stage.FirstScene) { IsDormant = true, Active = source.Active };
        transform.CopyFrom(source.Transform);
        (copies[source], copies[source.Transform]) = (copy, transform);
        foreach (Component component in source.ComponentSpan[1..]) copies[component] = copy.Add(component.GetType());
    }

    private static void CopyMembers(Component source, Component copy, Dictionary<object, object> copies)
    {
        copy.LayoutMembers = source.LayoutMembers;
        (copy as IHasLayoutData)?.CopyLayoutData(source);
        foreach (Member member in Member.Of(source.GetType()))
        {
            if (member.Type == typeof(Signal))
                CopyWiredCalls(member.Read(source) as Signal, member.Read(copy) as Signal, copies);
            else if (member.IsOfEngine ? !member.IsSetByCode : member.IsRequired || source.LayoutMembers?.Contains(member) == true)
                member.Write(copy, CopyOf(member.Read(source), copies));
        }
    }

    private static void CopyWiredCalls(Signal? source, Signal? copy, Dictionary<object, object> copies)
    {
        foreach (WiredCall call in source?.Wired ?? []) copy?.Wired.Add(call with { Target = (Component)CopyOf(call.Target, copies)! });
    }

    /// <summary>
    /// Replaces references to copied objects with references to their copies. Arrays, lists and layout records are copied for this. All
    /// other values are kept.
    /// </summary>
    private static object? CopyOf(object? value, Dictionary<object, object> copies)
    {
        if (value is null or ValueType or string) return value;
        if (copies.TryGetValue(value, out object? known)) return known;

        if (value is Array array)
        {
            var copy = (Array)array.Clone();
            for (int i = 0; i < copy.Length; i++) copy.SetValue(CopyOf(array.GetValue(i), copies), i);
            return copy;
        }

        if (value is IList list && value.GetType().IsGenericType && value.GetType().GetGenericTypeDefinition() == typeof(List<>))
        {
            var copy = (IList)Activator.CreateInstance(value.GetType())!;
            foreach (object? item in list) copy.Add(CopyOf(item, copies));
            return copy;
        }

        return Member.IsRecord(value.GetType()) ? CopyRecord(value, copies) : value;
    }

    private static object CopyRecord(object source, Dictionary<object, object> copies)
    {
        object copy = copies[source] = Activator.CreateInstance(source.GetType(), nonPublic: true)!;
        foreach (Member member in Member.Of(source.GetType()))
        {
            // The properties of a record are skipped, because most of them only give access to its fields.
            bool holdsData = member.IsOfEngine || member.IsField;
            if (holdsData && !member.IsSetByCode && !member.Type.IsAssignableTo(typeof(Delegate)))
                member.Write(copy, CopyOf(member.Read(source), copies));
        }

        return copy;
    }
}

/// <summary>
/// A component with layout data that is not stored in a <see cref="Member"/>. Copying an object copies only these members, so the component
/// copies this data itself.
/// </summary>
internal interface IHasLayoutData
{
    void CopyLayoutData(Component original);
}
