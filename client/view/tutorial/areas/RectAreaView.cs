using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>The area of the visible part of a control, at which a tutorial points.</summary>
public class RectAreaView(RectTransform? rect, AreaTypeEnum type, Action? onClick = null) : AreaView(type, onClick)
{
    public RectTransform? Rect { get; set; } = rect;

    public override Vector2[]? FindScreenCorners()
    {
        if (!Rect.Exists() || !Rect.Owner.ActiveInHierarchy) return null;

        Rect box = Type == AreaTypeEnum.Fader ? WithFlags(Rect) : Rect.WorldRect;
        for (Transform? each = Rect; each is not null; each = each.Parent)
        {
            if (each.Get<Canvas>() is { Enabled: false }) return null;
            if (each != Rect && each.Get<RectMask>() is { } mask) box = box.Intersection(mask.RectTransform.WorldRect);
        }

        return box.Width > 0 && box.Height > 0 ? CornersOf(box, Rect.GetInParents<Canvas>()!.Camera) : null;
    }

    public override void BringIntoSight()
    {
        if (Rect.Exists()) Rect.GetInParents<ScrollView>()?.Reveal(Rect);
    }

    /// <summary>
    /// Returns the rectangle of a button, extended so that it contains the button's "new" badges. Otherwise, the edge of the tutorial's
    /// shade would cross the text of the badges. The margin is the same at the top, left and right. At the bottom, there is no margin,
    /// because the badge of the next button may be close.
    /// </summary>
    private static Rect WithFlags(RectTransform target)
    {
        Rect box = target.WorldRect;
        if (target.Get<Button>() is null) return box;

        IEnumerable<Vector2> overhangs = target.GetAllInChildren<CommonNewNotificationView>()
            .Where(flag => flag.Value)
            .Select(flag => flag.Get<RectTransform>()!.WorldRect.Max - box.Max);
        float margin = overhangs.Select(over => Math.Max(over.X, over.Y)).Append(0).Max();
        return new(box.Position - new Vector2(margin, 0), box.Size + new Vector2(margin * 2, margin));
    }
}
