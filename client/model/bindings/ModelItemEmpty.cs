namespace Brassfold.Common.Model.Bindings;

/// <summary>A signal without a value.</summary>
public sealed class ModelItemEmpty : ModelItem
{
    public new void InvokeOnChange() => base.InvokeOnChange();
}
