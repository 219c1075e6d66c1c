using System.Numerics;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>A car seen from above. It has an image for each of 36 directions, so that light and shadow are always correct.</summary>
public sealed class CarSprite : Behaviour
{
    [SetByCode]
    private SpriteSheet? headings;

    public void Show(string name)
    {
        // Release the old images only after the new ones have been read. If reading fails, the old ones are still on the screen.
        var next = new SpriteSheet($"map/{name}", columns: 6, rows: 6);
        headings?.Dispose();
        headings = next;
    }

    /// <summary>
    /// Shows the image for a direction. The first image faces right, and each further image is turned to the left by 10 degrees.
    /// </summary>
    public void Turn(Quaternion rotation)
    {
        IReadOnlyList<Sprite> sprites = headings!.Sprites;
        Get<SpriteRenderer>()!.Sprite = sprites[(int)MathF.Round(rotation.ToEuler().Z * sprites.Count / 360) % sprites.Count];
    }

    protected override void OnDestroyed() => headings?.Dispose();
}
