namespace Brassfold.Common.Model.Bindings;

/// <summary>A value that notifies on every set, also when it stays the same.</summary>
public class ModelItemWithoutCheck<T>(T value) : ModelItem<T>(value)
{
    public override void Set(T value)
    {
        Held = value;
        InvokeOnChange();
    }
}
