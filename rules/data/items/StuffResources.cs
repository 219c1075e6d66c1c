namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>What a unit of a resource is worth.</summary>
public sealed class StuffResources : BaseItem
{
    /// <summary>The name of a <see cref="ResourceEnum"/> value.</summary>
    [Unique]
    public string Key { get; init; } = "";

    public float Cost { get; init; }
    public int BlacksmithExp { get; init; }
}
