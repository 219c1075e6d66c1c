using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>The rectangle around the visible parts of several controls or sprites.</summary>
public sealed class GroupAreaView(IEnumerable<Component> targets, AreaTypeEnum type, Action? onClick = null) : AreaView(type, onClick)
{
    private readonly AreaView[] parts = [.. targets.Select(AreaView (target) =>
        target is Renderer sprite ? new SpriteAreaView(sprite, type) : new RectAreaView(target.RectTransform, type))];

    /// <summary>The margin between the targets and the edge of the area, as a fraction of the screen's height.</summary>
    public float Margin { get; init; }

    public override Vector2[]? FindScreenCorners()
    {
        Vector2[] corners = [.. parts.SelectMany(part => part.FindScreenCorners() ?? [])];
        if (corners.Length == 0) return null;

        var margin = new Vector2(Margin * Screen.Height);
        Vector2 min = corners.Aggregate(Vector2.Min) - margin;
        Vector2 max = corners.Aggregate(Vector2.Max) + margin;
        return [min, new(min.X, max.Y), max, new(max.X, min.Y)];
    }
}
