namespace Brassfold.Common.Model.Bindings;

/// <summary>An object with an observable list. A view-model can merge the lists of several such objects into one.</summary>
public interface IContainer<T>
{
    IReadOnlyModelItemList<T> Container { get; }
}
