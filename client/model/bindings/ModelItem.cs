namespace Brassfold.Common.Model.Bindings;

/// <summary>
/// The base class of the observable values and collections. This class calls only the listeners without parameters. Most derived classes
/// also call the listeners that receive the new value or the changed item.
/// </summary>
public abstract class ModelItem
{
    private Action? onChange;

    public void Bind(Action action) => onChange += action;

    public void Unbind(Action action) => onChange -= action;

    protected virtual void InvokeOnChange() => onChange?.Invoke();
}

/// <summary>
/// An observable value. Before the setter returns, it calls first the listeners with a parameter and then the others, each in the order in
/// which they were added.
/// </summary>
public class ModelItem<T>(T value) : ModelItem, IReadOnlyModelItem<T>
{
    private Listeners<T> onChange = new();

    public virtual T Value
    {
        get => CurrentValue;
        set => Set(value);
    }

    protected T CurrentValue { get; set; } = value;

    public static implicit operator T(ModelItem<T> item) => item.Value;

    public virtual void Set(T value)
    {
        // Objects are compared with object.Equals, not with IEquatable. Prices with different discounts are equal for IEquatable, but the
        // views must be notified of the new discount.
        if (typeof(T).IsValueType ? EqualityComparer<T>.Default.Equals(CurrentValue, value) : Equals(CurrentValue, value)) return;

        CurrentValue = value;
        InvokeOnChange();
    }

    public void Bind(Action<T> action) => onChange.Add(action);

    public void Bind(Action<T> action, bool invokeOnStart)
    {
        Bind(action);
        if (invokeOnStart) action?.Invoke(Value);
    }

    public void Unbind(Action<T> action) => onChange.Remove(action);

    public override string ToString() => $"{Value}";

    protected override void InvokeOnChange()
    {
        onChange.Notify(Value);
        base.InvokeOnChange();
    }
}
