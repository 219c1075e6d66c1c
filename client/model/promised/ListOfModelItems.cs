namespace Brassfold.Common.Model.Bindings;

/// <summary>A list of observable values. It can be passed directly to readers that must not set the values.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class ListOfModelItems<T> : List<ModelItem<T>>;
