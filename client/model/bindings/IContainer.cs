namespace Brassfold.Common.Model.Bindings;

/// <summary>The owner of an observable list. The lists of several owners can be merged.</summary>
public interface IContainer<T>
{
    IReadOnlyModelItemList<T> Container { get; }
}
