namespace Brassfold.Common.Model.Bindings;

/// <summary>A list of observable values. It can be passed directly to readers that must not set the values.</summary>
/// <remarks>Public API for other programs. The game itself does not use it.</remarks>
public sealed class ListOfModelItems<T> : List<ModelItem<T>>;
