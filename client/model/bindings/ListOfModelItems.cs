namespace Brassfold.Common.Model.Bindings;

/// <summary>A plain list of observable values. As a list of read-only ones it is handed to readers as it is.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class ListOfModelItems<T> : List<ModelItem<T>>;
