using System.Numerics;

namespace Brassfold.Cinderlot.View.Currencies;

/// <summary>Looks for room on a full screen. All boxes are pixels from the lower left.</summary>
internal static class FreePlace
{
    /// <summary>Where a screen has its header: any place in it is better than one below.</summary>
    private const float HeaderHeight = 132;

    private const float Step = 16;

    /// <summary>Room that is kept free on each side; above and below it the box may come close to others.</summary>
    private static readonly Vector2 Margin = new(12, -6);

    /// <summary>Tries this place, then those left of it, then each row from the top of the screen to its middle.</summary>
    /// <returns>The way to the first place at which the box hides nothing; no way if there is none.</returns>
    /// <param name="unit">The pixels of a unit of the interface.</param>
    public static Vector2 FindWay(Rect box, IReadOnlyList<Rect> taken, float screenHeight, float unit)
    {
        float top = (screenHeight - box.Max.Y) / unit;
        IEnumerable<Vector2> ways =
            from down in (float[])[0, -top, .. Steps(HeaderHeight - top, screenHeight / unit / 2)]
            from left in Steps(0, box.X / unit)
            select new Vector2(-left, -down) * unit;
        Rect room = box.Grown(Margin * unit);
        return ways.FirstOrDefault(way => !taken.Any(new Rect(room.Position + way, room.Size).Overlaps));
    }

    private static IEnumerable<float> Steps(float from, float to)
    {
        for (float each = from; each <= to; each += Step) yield return each;
    }
}
