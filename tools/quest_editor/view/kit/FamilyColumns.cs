namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// Arranges the commands of the context menu. The commands for creating nodes are sorted into columns by the group of the node type.
/// </summary>
public sealed class FamilyColumns : LayoutGroup
{
    private const float Width = 150;
    private const float Gap = 8;
    private const float Height = 28;
    private const float Step = Height + 4;

    private static readonly string?[][] Columns = [[null, "steps", "dialogue"], ["items"], ["world"], ["battles"]];

    protected override float Measure(Axis axis) => Boxes().Select(each => each.Box.Max.Along(axis)).DefaultIfEmpty().Max();

    protected override void Place(Axis axis)
    {
        foreach ((RectTransform cell, Rect box) in Boxes()) PlaceChild(cell, axis, box.Min.Along(axis), box.Size.Along(axis));
    }

    private IEnumerable<(RectTransform Cell, Rect Box)> Boxes()
    {
        ILookup<string?, RectTransform> byFamily = Cells.ToLookup(cell => cell.Get<KindView>()?.Family);
        for (int column = 0; column < Columns.Length; column++)
        {
            float top = 0;
            foreach (string? family in Columns[column])
            {
                // A gap separates the groups within a column.
                if (top > 0 && byFamily.Contains(family)) top += Gap;
                foreach (RectTransform cell in byFamily[family])
                {
                    float width = Math.Max(Width, Layout.PreferredSize(cell, Axis.Horizontal));
                    yield return (cell, new(column * (Width + Gap), top, width, Height));
                    top += Step;
                }
            }
        }
    }
}
