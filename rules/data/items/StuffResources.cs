namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>What a unit of a resource is worth.</summary>
public sealed class StuffResources : BaseItem
{
    /// <summary>The name of a <see cref="ResourceEnum"/> value.</summary>
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The hard currency that one unit costs when it is missing.</summary>
    [Within(0.001)]
    public float Cost { get; init; }

    /// <summary>The experience that a unit used in a craft gives the blacksmith.</summary>
    public int BlacksmithExp { get; init; }
}
