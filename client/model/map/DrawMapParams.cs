using System.Numerics;

namespace Brassfold.Cinderlot.Model.Map;

/// <summary>The sizes and positions of a location's background images and cells, and the margins of the camera.</summary>
public sealed class DrawMapParams(
    string key,
    Int2 chunksCount,
    Int2 cellsCount,
    Int2 recallChipPosition,
    Int2 offsetToStartCells,
    Int2 chunkSize,
    Vector4 offsetForCamera,
    int[,] patencyMap)
{
    public string Key { get; } = key;

    /// <summary>The number of background images, horizontally and vertically.</summary>
    public Int2 ChunksCount { get; } = chunksCount;

    public Int2 CellsCount { get; } = cellsCount;
    public Int2 RecallChipPosition { get; } = recallChipPosition;

    /// <summary>The position of the first cell in hundredths of a world unit.</summary>
    public Int2 OffsetToStartCells { get; } = offsetToStartCells;

    /// <summary>The size of a background image in world units. The constructor gets it in hundredths.</summary>
    public Vector2 ChunkSize { get; } = new(chunkSize.x / 100f, chunkSize.y / 100f);

    /// <summary>The margins of the camera: left, bottom, right and top.</summary>
    public Vector4 OffsetForCamera { get; } = offsetForCamera;

    /// <summary>Whether the cell at [x, y] is passable. A value of 0 means that it is blocked.</summary>
    public int[,] PatencyMap { get; } = patencyMap;
}
