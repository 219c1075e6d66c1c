namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A resource, with its price in gems and the experience that the blacksmith gets for using it.</summary>
public sealed class StuffResources : BaseItem
{
    /// <summary>The name of a <see cref="ResourceEnum"/> value.</summary>
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The price in gems for one unit of the resource, if players buy a missing amount.</summary>
    [Within(0.001)]
    public float Cost { get; init; }

    /// <summary>The experience that the blacksmith gets for each unit in a recipe. Several items crafted at once count as one.</summary>
    [Within(0)]
    public int BlacksmithExp { get; init; }
}
