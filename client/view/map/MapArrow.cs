using System.Numerics;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>An arrow above the map. Its icon shows the destination and remains upright.</summary>
[LayoutRecord]
public sealed class MapArrow
{
    private AdvancedButton button = null!;
    private Image sign = null!;

    public AdvancedButton Button => button;

    public Image Sign => sign;

    public float Width => button.RectTransform.Rect.Width;

    /// <summary>The distance between the arrow and the icon behind it.</summary>
    public float SignDistance => sign.Enabled ? -sign.RectTransform.AnchoredPosition.X : 0;

    /// <summary>How many steps the arrow is moved sideways so that it covers nothing.</summary>
    public int StepsAside { get; set; }

    public void SetActive(bool isDue) => button.Owner.SetActive(isDue);

    public void Place(Vector2 place, float angle)
    {
        button.RectTransform.AnchoredPosition = place;
        button.RectTransform.Angle = angle;
        sign.RectTransform.Angle = -angle;
    }
}
