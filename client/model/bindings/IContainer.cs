namespace Brassfold.Common.Model.Bindings;

/// <summary>An object with an observable list. Several such lists can be merged into one.</summary>
public interface IContainer<T>
{
    IReadOnlyModelItemList<T> Container { get; }
}
