using System.Numerics;
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Something that stands behind the mark of an errand. What it is, and when it is there, stands in StoryPlaces.xml.</summary>
public sealed class StoryPlaceView : Behaviour
{
    private const float PixelsPerUnit = 200;

    /// <summary>From here up, a car beside the picture's middle is behind it.</summary>
    private const float Depth = 0.9f;

    /// <summary>In pixels of the picture, as the next one.</summary>
    private const int Finger = 20;

    private const int FingerStep = 5;
    private const int ShadowAlpha = 150;

    private static readonly Vector2 HalfCar = new(0.5f);

    [SetByCode]
    private Vector2 middle;

    [SetByCode]
    private string? shown;

    [SetByCode]
    private SKImage? pixels;

    /// <summary>How the story leaves a place.</summary>
    public enum PlaceEnd
    {
        Stays,
        Goes,
        Changes,
    }

    public string Picture { get; set; } = null!;

    public string Land { get; set; } = null!;

    /// <summary>Column and row of the mark.</summary>
    public Vector2 Cell { get; set; }

    /// <summary>The lower left of the picture, seen from the middle of the cell.</summary>
    public Vector2 Corner { get; set; }

    /// <summary>Where the tip of the mark stands, seen from there too.</summary>
    public Vector2 Tip { get; set; }

    public PlaceEnd After { get; set; }

    /// <summary>It is there before its errand begins.</summary>
    public bool IsOld { get; set; }

    /// <summary>The quest that first puts the mark there, and its stage then: only where the errand changes anything for good.</summary>
    public int Quest { get; set; }

    public int SinceStage { get; set; }

    /// <summary>It hides nobody.</summary>
    public bool IsFlat { get; set; }

    /// <param name="cellMiddle">Where it stands in the land.</param>
    /// <param name="isMarked">An errand leads here now.</param>
    /// <param name="wasMarked">An errand has led here.</param>
    public void Show(Vector2 cellMiddle, bool isMarked, bool wasMarked)
    {
        middle = cellMiddle;
        Transform.LocalPosition = new Vector3(cellMiddle + Corner, 0);
        Draw(isMarked || (wasMarked ? After == PlaceEnd.Stays : IsOld) ? Picture
            : wasMarked && After == PlaceEnd.Changes ? $"{Picture}_after"
            : null);
    }

    public void Hide() => Draw(null);

    /// <summary>Whether a car at this point of the land stands behind it.</summary>
    public bool Hides(Vector2 car) =>
        pixels is not null && !IsFlat && car.Y > middle.Y + Depth && BoxOf(pixels).Grown(HalfCar).Contains(car);

    /// <summary>Whether a finger at this point of the land is on it, gaps between its parts included, but not its shadow.</summary>
    public bool IsTouchedAt(Vector2 point)
    {
        if (pixels is null) return false;

        using SKPixmap colors = pixels.PeekPixels();
        Vector2 pixel = (point - BoxOf(pixels).Min) * PixelsPerUnit;
        var finger = SKRectI.Create((int)pixel.X - Finger, pixels.Height - (int)pixel.Y - Finger, 2 * Finger, 2 * Finger);
        finger.Intersect(colors.Rect);
        for (int x = finger.Left; x < finger.Right; x += FingerStep)
        {
            for (int y = finger.Top; y < finger.Bottom; y += FingerStep)
                if (colors.GetPixelColor(x, y).Alpha > ShadowAlpha) return true;
        }

        return false;
    }

    protected override void OnDestroyed() => pixels?.Dispose();

    private Rect BoxOf(SKImage picture) => new(middle + Corner, new Vector2(picture.Width, picture.Height) / PixelsPerUnit);

    private void Draw(string? picture)
    {
        if (picture == shown) return;

        // Only those of one land are in memory.
        shown = picture;
        SKImage? before = pixels;
        pixels = picture is null ? null : Stage.Resources.Decode($"map/places/{picture}");
        Get<SpriteRenderer>()!.Sprite = pixels is null ? null : Sprite.FromImage(picture!, pixels, PixelsPerUnit);
        before?.Dispose();
    }
}
