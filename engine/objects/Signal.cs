using System.Reflection;

namespace Cinderlot.Engine;

/// <summary>An event of a control. If a listener throws, the error is logged, and the other listeners still run.</summary>
public sealed class Signal
{
    private Action[] listeners = [];

    /// <summary>
    /// The calls that a layout file defines. <see cref="RemoveAll"/> keeps them, and copies of the control get them, too.
    /// </summary>
    internal List<WiredCall> Wired { get; } = [];

    public void Add(Action listener) => listeners = [.. listeners, listener];

    public void Remove(Action listener) => listeners = Array.FindAll(listeners, other => other != listener);

    public void RemoveAll() => listeners = [];

    public void Invoke()
    {
        foreach (WiredCall call in Wired) Log.RunSafely(call, static call => call.Invoke());
        foreach (Action listener in listeners) Log.RunSafely(listener);
    }
}

/// <summary>An event of a control with the control's current value as its argument.</summary>
public sealed class Signal<T>
{
    private Action<T>[] listeners = [];

    public void Add(Action<T> listener) => listeners = [.. listeners, listener];

    public void Remove(Action<T> listener) => listeners = Array.FindAll(listeners, other => other != listener);

    public void RemoveAll() => listeners = [];

    public void Invoke(T value)
    {
        foreach (Action<T> listener in listeners) Log.RunSafely((listener, value), static call => call.listener(call.value));
    }
}

/// <summary>A method of a component that a layout file calls by name.</summary>
internal sealed record WiredCall(Component Target, MethodInfo Method)
{
    private const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Finds the first component of the object that has a method with this name and without parameters.</summary>
    public static WiredCall? Find(SceneObject owner, string name)
    {
        foreach (Component component in owner.ComponentSpan)
        {
            for (Type? type = component.GetType(); type is not null; type = type.BaseType)
            {
                if (type.GetMethod(name, Any, Type.EmptyTypes) is { } method) return new(component, method);
            }
        }

        return null;
    }

    public void Invoke()
    {
        if (Target.Exists()) Method.Invoke(Target, BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}
