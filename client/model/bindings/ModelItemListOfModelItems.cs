namespace Brassfold.Common.Model.Bindings;

/// <summary>An observable list of observable values. It can be passed directly to readers that must not set the values.</summary>
public sealed class ModelItemListOfModelItems<T> : ModelItemList<ModelItem<T>>;
