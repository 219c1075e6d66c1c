using System.Numerics;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>An arrow above the map. Its icon shows the destination and remains upright.</summary>
[LayoutRecord]
public sealed class MapArrow
{
    private AdvancedButton button = null!;
    private Image sign = null!;

    public AdvancedButton Button => button;

    public Image Icon => sign;

    public float Width => button.RectTransform.Rect.Width;

    /// <summary>The distance between the arrow and the icon behind it.</summary>
    public float IconDistance => sign.Enabled ? -sign.RectTransform.AnchoredPosition.X : 0;

    /// <summary>
    /// How many steps the arrow is moved to its right to avoid covering something. A negative number moves it to its left.
    /// </summary>
    public int StepsAside { get; set; }

    public void SetActive(bool isDue) => button.Owner.SetActive(isDue);

    public void Place(Vector2 position, float angle)
    {
        button.RectTransform.AnchoredPosition = position;
        button.RectTransform.Angle = angle;
        sign.RectTransform.Angle = -angle;
    }
}
