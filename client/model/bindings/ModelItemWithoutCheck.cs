namespace Brassfold.Common.Model.Bindings;

/// <summary>An observable value that notifies its listeners on every set, even if the value stays the same.</summary>
public class ModelItemWithoutCheck<T>(T value) : ModelItem<T>(value)
{
    public override void Set(T value)
    {
        CurrentValue = value;
        InvokeOnChange();
    }
}
