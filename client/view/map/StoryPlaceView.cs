using System.Numerics;
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// The image of a place in the story, behind the icon of a quest objective. StoryPlaces.xml defines the image and when it is visible.
/// </summary>
public sealed class StoryPlaceView : Behaviour
{
    private const float PixelsPerUnit = 200;

    /// <summary>How far above the centre of the cell a car must be to be hidden behind the image, in world units.</summary>
    private const float Depth = 0.9f;

    /// <summary>
    /// A touch counts if a pixel of the place, not of its shadow, is at most this far from the touched point, in pixels of the image.
    /// </summary>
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

    /// <summary>What happens to the place after its quest objective is completed.</summary>
    public enum PlaceEnd
    {
        Stays,
        Goes,
        Changes,
    }

    public string Picture { get; set; } = null!;

    public string Land { get; set; } = null!;

    /// <summary>The column and row of the quest objective's cell.</summary>
    public Vector2 Cell { get; set; }

    /// <summary>The lower left corner of the image, relative to the centre of the cell.</summary>
    public Vector2 Corner { get; set; }

    /// <summary>The tip of the quest objective's icon, relative to the centre of the cell.</summary>
    public Vector2 Tip { get; set; }

    public PlaceEnd After { get; set; }

    /// <summary>Whether the place is visible before its quest objective exists.</summary>
    public bool IsOld { get; set; }

    /// <summary>
    /// The id of the quest that adds the quest objective when the quest reaches <see cref="SinceStage"/>. Set only if the objective changes
    /// the place permanently.
    /// </summary>
    public int Quest { get; set; }

    public int SinceStage { get; set; }

    /// <summary>Whether the place is so flat that a car cannot be behind it.</summary>
    public bool IsFlat { get; set; }

    /// <param name="cellMiddle">The centre of the place's cell, in world coordinates.</param>
    /// <param name="isMarked">Whether a quest objective is here now.</param>
    /// <param name="wasMarked">Whether <see cref="Quest"/> has reached <see cref="SinceStage"/>.</param>
    public void Show(Vector2 cellMiddle, bool isMarked, bool wasMarked)
    {
        middle = cellMiddle;
        Transform.LocalPosition = new Vector3(cellMiddle + Corner, 0);
        Draw(isMarked || (wasMarked ? After == PlaceEnd.Stays : IsOld) ? Picture
            : wasMarked && After == PlaceEnd.Changes ? $"{Picture}_after"
            : null);
    }

    public void Hide() => Draw(null);

    /// <summary>Returns whether a car at this position is behind the place.</summary>
    public bool Hides(Vector2 car) =>
        pixels is not null && !IsFlat && car.Y > middle.Y + Depth && BoxOf(pixels).Grown(HalfCar).Contains(car);

    /// <summary>
    /// Returns whether a finger at this position touches the place. Small gaps between its parts count, but not its shadow.
    /// </summary>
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

    private Rect BoxOf(SKImage image) => new(middle + Corner, new Vector2(image.Width, image.Height) / PixelsPerUnit);

    private void Draw(string? imageName)
    {
        if (imageName == shown) return;

        // Remember the name only after the image has been read. If reading fails, the next call tries again.
        SKImage? next = imageName is null ? null : Stage.Resources.Decode($"map/places/{imageName}");
        shown = imageName;

        // Keep only the visible image in memory, so release the previous one.
        SKImage? before = pixels;
        pixels = next;
        Get<SpriteRenderer>()!.Sprite = pixels is null ? null : Sprite.FromImage(imageName!, pixels, PixelsPerUnit);
        before?.Dispose();
    }
}
