using System.Collections;

namespace Cinderlot.Engine;

/// <summary>Copies objects with the values that a layout can set. Listeners, bindings and injected services are not copied.</summary>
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

        // Collected before copying, because the parent may itself be part of the template.
        List<SceneObject> sources = template.Subtree().FindAll(source => source == template || !source.IsDestroyPending);
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        foreach (SceneObject source in sources)
            CopyObject(source, source == template ? parent : (Transform)twins[source.Transform.Parent!], twins);

        foreach (SceneObject source in sources)
        {
            foreach (Component component in source.ComponentSpan[1..]) CopyMembers(component, (Component)twins[component], twins);
        }

        var copy = (SceneObject)twins[template];
        copy.FitCanvases();
        return copy;
    }

    private static void CopyObject(SceneObject source, Transform? parent, Dictionary<object, object> twins)
    {
        Transform transform = source.Transform is RectTransform ? new RectTransform() : new Transform();
        var copy = new SceneObject(source.Name, transform, parent, source.Stage.FirstScene) { IsDormant = true, Active = source.Active };
        transform.CopyFrom(source.Transform);
        (twins[source], twins[source.Transform]) = (copy, transform);
        foreach (Component component in source.ComponentSpan[1..]) twins[component] = copy.Add(component.GetType());
    }

    private static void CopyMembers(Component source, Component copy, Dictionary<object, object> twins)
    {
        copy.LayoutMembers = source.LayoutMembers;
        (copy as IHasLayoutData)?.CopyLayoutData(source);
        foreach (Member member in Member.Of(source.GetType()))
        {
            if (member.Type == typeof(Signal))
                CopyWiredCalls(member.Read(source) as Signal, member.Read(copy) as Signal, twins);
            else if (member.IsOfEngine ? !member.IsSetByCode : member.IsRequired || source.LayoutMembers?.Contains(member) == true)
                member.Write(copy, CopyOf(member.Read(source), twins));
        }
    }

    private static void CopyWiredCalls(Signal? source, Signal? copy, Dictionary<object, object> twins)
    {
        foreach (WiredCall call in source?.Wired ?? []) copy?.Wired.Add(call with { Target = (Component)CopyOf(call.Target, twins)! });
    }

    /// <summary>Replaces references to copied objects by references to their copies. All other values are kept.</summary>
    private static object? CopyOf(object? value, Dictionary<object, object> twins)
    {
        if (value is null or ValueType or string) return value;
        if (twins.TryGetValue(value, out object? twin)) return twin;

        if (value is Array array)
        {
            var copy = (Array)array.Clone();
            for (int i = 0; i < copy.Length; i++) copy.SetValue(CopyOf(array.GetValue(i), twins), i);
            return copy;
        }

        if (value is IList list && value.GetType().IsGenericType && value.GetType().GetGenericTypeDefinition() == typeof(List<>))
        {
            var copy = (IList)Activator.CreateInstance(value.GetType())!;
            foreach (object? item in list) copy.Add(CopyOf(item, twins));
            return copy;
        }

        return Member.IsRecord(value.GetType()) ? CopyRecord(value, twins) : value;
    }

    private static object CopyRecord(object source, Dictionary<object, object> twins)
    {
        object copy = twins[source] = Activator.CreateInstance(source.GetType(), nonPublic: true)!;
        foreach (Member member in Member.Of(source.GetType()))
        {
            // The properties of a record are skipped, because they only give access to its fields.
            bool holdsData = member.IsOfEngine || member.IsField;
            if (holdsData && !member.IsSetByCode && !member.Type.IsAssignableTo(typeof(Delegate)))
                member.Write(copy, CopyOf(member.Read(source), twins));
        }

        return copy;
    }
}

/// <summary>A component with layout data that is not stored in its members.</summary>
internal interface IHasLayoutData
{
    void CopyLayoutData(Component original);
}
