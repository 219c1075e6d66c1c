namespace Cinderlot.Engine.Drawing;

/// <summary>
/// The drawing layers from back to front. Within a layer, the sorting order applies first, and then the position in the tree.
/// </summary>
public enum SortingLayer
{
    /// <summary>The layer of the canvas above. Without one, this is <see cref="Default"/>.</summary>
    Inherited,
    Background,
    Map,
    Default,
    CreaturesLayer,
    Effects,
    Windows,
    Overlay,
}

/// <summary>An object that can define its own drawing layer or order. Otherwise, its position in the tree applies.</summary>
public interface ISorted
{
    SortingLayer SortingLayer { get; set; }
    int SortingOrder { get; set; }
}
