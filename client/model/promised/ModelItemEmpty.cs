namespace Brassfold.Common.Model.Bindings;

/// <summary>An observable event without a value.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class ModelItemEmpty : ModelItem
{
    public new void InvokeOnChange() => base.InvokeOnChange();
}
