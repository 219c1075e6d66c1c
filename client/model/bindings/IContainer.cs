namespace Brassfold.Common.Model.Bindings;

/// <summary>The owner of an observable list, under a name that lets the lists of several owners be merged.</summary>
public interface IContainer<T>
{
    IReadOnlyModelItemList<T> Container { get; }
}
