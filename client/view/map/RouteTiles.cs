using System.Numerics;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// The arrows and end markers of a route. For each of the six directions from which the car can come, there are five arrows and an end
/// marker. The image for the way back is empty.
/// </summary>
internal sealed class RouteTiles : IDisposable
{
    private const int Directions = 6;
    private const int End = Directions;

    private readonly SpriteSheet paid = new("map/way_olive", End + 1, Directions);
    private readonly SpriteSheet unpaid = new("map/way_red", End + 1, Directions);

    /// <param name="isPaid">Whether the fuel is sufficient to reach this cell.</param>
    /// <param name="from">The direction to the previous cell.</param>
    /// <param name="to">The direction to the next cell, or null at the end of the route.</param>
    public Sprite Find(bool isPaid, Vector2 from, Vector2? to) =>
        (isPaid ? paid : unpaid).Sprites[DirectionOf(from) * (End + 1) + (to is { } next ? DirectionOf(next) : End)];

    public void Dispose()
    {
        paid.Dispose();
        unpaid.Dispose();
    }

    /// <summary>Returns the direction as a number from 0 to 5, clockwise from the north.</summary>
    private static int DirectionOf(Vector2 direction)
    {
        float fromNorth = 90 - float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X));
        return (int)MathF.Round((fromNorth + 360) * Directions / 360) % Directions;
    }
}
