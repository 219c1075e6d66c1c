using System.Numerics;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>An arrow over the land. Its sign says where it leads, and stands upright.</summary>
[LayoutRecord]
public sealed class MapArrow
{
    private AdvancedButton button = null!;
    private Image sign = null!;

    public AdvancedButton Button => button;

    public Image Sign => sign;

    public float Width => button.RectTransform.Rect.Width;

    /// <summary>How far its sign stands behind it.</summary>
    public float SignDistance => sign.Enabled ? -sign.RectTransform.AnchoredPosition.X : 0;

    /// <summary>How many breadths it stands beside its place, so as to cover nothing.</summary>
    public int StepsAside { get; set; }

    public void SetActive(bool isDue) => button.Owner.SetActive(isDue);

    public void Place(Vector2 place, float angle)
    {
        button.RectTransform.AnchoredPosition = place;
        button.RectTransform.Angle = angle;
        sign.RectTransform.Angle = -angle;
    }
}
