using System.Numerics;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>A car seen from above. It has an image for each of 36 directions, so that light and shadow are always correct.</summary>
public sealed class CarSprite : Behaviour
{
    [SetByCode]
    private PictureSheet? headings;

    public void Show(string name)
    {
        headings?.Dispose();
        headings = new PictureSheet($"map/{name}", columns: 6, rows: 6);
    }

    /// <summary>
    /// Shows the image for a direction. The first image faces right, and each further image is turned to the left by 10 degrees.
    /// </summary>
    public void Turn(Quaternion rotation)
    {
        IReadOnlyList<Sprite> pictures = headings!.Pictures;
        Get<SpriteRenderer>()!.Sprite = pictures[(int)MathF.Round(rotation.ToEuler().Z * pictures.Count / 360) % pictures.Count];
    }

    protected override void OnDestroyed() => headings?.Dispose();
}
