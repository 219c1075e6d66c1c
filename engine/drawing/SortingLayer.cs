namespace Cinderlot.Engine.Drawing;

/// <summary>From back to front. Within a layer the sorting order decides, then the place in the tree.</summary>
public enum SortingLayer
{
    /// <summary>The layer of the canvas above, or else <see cref="Default"/>.</summary>
    Inherited,
    Background,
    Map,
    Default,
    CreaturesLayer,
    Effects,
    Windows,
    Overlay,
}

/// <summary>Something that leaves its place in the tree for another one in the drawing order when it names a layer or an order.</summary>
public interface ISorted
{
    SortingLayer SortingLayer { get; set; }
    int SortingOrder { get; set; }
}
