using System.Numerics;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The arrows and end marks of a way. For each side from which the car may come there are the six ways on, and the end.</summary>
internal sealed class WayTiles : IDisposable
{
    private const int Directions = 6;
    private const int End = Directions;

    private readonly PictureSheet paid = new("map/way_olive", End + 1, Directions);
    private readonly PictureSheet unpaid = new("map/way_red", End + 1, Directions);

    /// <param name="isPaid">Whether the fuel reaches as far as this cell.</param>
    /// <param name="from">The way back to the cell before.</param>
    /// <param name="to">The way on to the next one; null at the end.</param>
    public Sprite Find(bool isPaid, Vector2 from, Vector2? to) =>
        (isPaid ? paid : unpaid).Pictures[DirectionOf(from) * (End + 1) + (to is { } next ? DirectionOf(next) : End)];

    public void Dispose()
    {
        paid.Dispose();
        unpaid.Dispose();
    }

    /// <summary>Counted clockwise from the north.</summary>
    private static int DirectionOf(Vector2 way)
    {
        float fromNorth = 90 - float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        return (int)MathF.Round((fromNorth + 360) * Directions / 360) % Directions;
    }
}
