using System.Numerics;

namespace Brassfold.Cinderlot.Model.Map;

/// <summary>The geometry of a location.</summary>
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

    /// <summary>Background pictures across and up.</summary>
    public Int2 ChunksCount { get; } = chunksCount;

    public Int2 CellsCount { get; } = cellsCount;
    public Int2 RecallChipPosition { get; } = recallChipPosition;

    /// <summary>In hundredths of a world unit.</summary>
    public Int2 OffsetToStartCells { get; } = offsetToStartCells;

    /// <summary>In world units; the server names it in hundredths.</summary>
    public Vector2 ChunkSize { get; } = new(chunkSize.x / 100f, chunkSize.y / 100f);

    /// <summary>The camera's margins: left, bottom, right, top.</summary>
    public Vector4 OffsetForCamera { get; } = offsetForCamera;

    /// <summary>Indexed [x, y]; 0 blocks the way.</summary>
    public int[,] PatencyMap { get; } = patencyMap;
}
