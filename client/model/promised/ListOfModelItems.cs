namespace Brassfold.Common.Model.Bindings;

/// <summary>A list of observable values. It can be passed to code that may read the values but must not change them.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class ListOfModelItems<T> : List<ModelItem<T>>;
