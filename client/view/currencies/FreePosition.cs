using System.Numerics;

namespace Brassfold.Cinderlot.View.Currencies;

/// <summary>Finds a free position on a crowded screen. All rectangles are in pixels from the lower left corner.</summary>
internal static class FreePosition
{
    /// <summary>
    /// The approximate height of the header at the top of a screen, in UI units. A free position in the header is preferred to one below
    /// it.
    /// </summary>
    private const float HeaderHeight = 132;

    private const float Step = 16;

    /// <summary>
    /// The horizontal and vertical distance to other elements that must remain free, in UI units. The vertical distance is negative,
    /// because a slight overlap is allowed there.
    /// </summary>
    private static readonly Vector2 Margin = new(12, -6);

    /// <summary>
    /// Finds a free position for a box. Tries the current position, then those to its left, then the upper edge of the screen, and then
    /// each row from the header to the middle.
    /// </summary>
    /// <returns>The offset to the first position at which the box covers nothing, or zero if no such position exists.</returns>
    /// <param name="unit">The number of pixels per UI unit.</param>
    public static Vector2 FindOffset(Rect box, IReadOnlyList<Rect> taken, float screenHeight, float unit)
    {
        float top = (screenHeight - box.Max.Y) / unit;
        IEnumerable<Vector2> offsets =
            from down in (float[])[0, -top, .. Steps(HeaderHeight - top, screenHeight / unit / 2)]
            from left in Steps(0, box.X / unit)
            select new Vector2(-left, -down) * unit;
        Rect room = box.Grown(Margin * unit);
        return offsets.FirstOrDefault(offset => !taken.Any(new Rect(room.Position + offset, room.Size).Overlaps));
    }

    private static IEnumerable<float> Steps(float from, float to)
    {
        for (float each = from; each <= to; each += Step) yield return each;
    }
}
