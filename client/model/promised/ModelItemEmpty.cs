namespace Brassfold.Common.Model.Bindings;

/// <summary>An observable event without a value.</summary>
/// <remarks>Public API for other programs. The game itself does not use it.</remarks>
public sealed class ModelItemEmpty : ModelItem
{
    public new void InvokeOnChange() => base.InvokeOnChange();
}
