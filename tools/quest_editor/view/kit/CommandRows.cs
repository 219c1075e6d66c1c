/*
 * Flows cells of one fixed height from left to right at their preferred width. Measuring and
 * placing both walk the positions from Places, so the reported height matches the rows.
 */
namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Arranges its children in rows. When a row is full, it starts a new one.</summary>
public sealed class CommandRows : LayoutGroup
{
    private const float Gap = 8;
    private const float Height = 32;

    protected override float Measure(Axis axis) => axis == Axis.Horizontal ? 0 : Places().Select(place => place.Y + Height).LastOrDefault();

    protected override void Place(Axis axis)
    {
        foreach ((RectTransform cell, Vector2 place) in Cells.Zip(Places()))
            PlaceChild(cell, axis, place.Along(axis), axis == Axis.Vertical ? Height : Layout.PreferredSize(cell, axis));
    }

    private IEnumerable<Vector2> Places()
    {
        Vector2 next = Vector2.Zero;
        foreach (RectTransform cell in Cells)
        {
            float width = Layout.PreferredSize(cell, Axis.Horizontal);
            // The first cell of a row never wraps, however wide. With 150 available, two cells of
            // 100 give 108 + 100 > 151, so the second goes to (0, 40).
            if (next.X > 0 && next.X + width > AvailableSize(Axis.Horizontal) + 1) next = new(0, next.Y + Height + Gap);
            yield return next;
            next.X += width + Gap;
        }
    }
}
