namespace Brassfold.Common.Model.Bindings;

/// <summary>A signal without a value.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class ModelItemEmpty : ModelItem
{
    public new void InvokeOnChange() => base.InvokeOnChange();
}
