namespace Brassfold.Common.ViewModel.Bindings;

/// <summary>An observable view-model that is disposed when another one replaces it.</summary>
public sealed class OwnedItem<T>() : ModelItem<T?>(null), IDisposable where T : class, IDisposable
{
    public override void Set(T? value)
    {
        T? previous = CurrentValue;
        base.Set(value);
        if (previous != value) previous?.Dispose();
    }

    public void Dispose() => CurrentValue?.Dispose();
}
