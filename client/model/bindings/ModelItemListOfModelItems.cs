namespace Brassfold.Common.Model.Bindings;

/// <summary>An observable list of observable values. As a list of read-only ones it is handed to readers as it is.</summary>
public sealed class ModelItemListOfModelItems<T> : ModelItemList<ModelItem<T>>;
