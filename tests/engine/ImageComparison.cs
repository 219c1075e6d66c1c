using SkiaSharp;

namespace Cinderlot.Engine.Tests;

/// <summary>
/// Compares the screen with a small stored picture. Small differences between the fonts of different systems are allowed, but a moved or
/// missing element is not.
/// </summary>
internal static class ImageComparison
{
    private const double Tolerance = 10;

    public static void Compare(Stage stage, string name)
    {
        string shown = Path.Combine(AppContext.BaseDirectory, "pictures", name);
        stage.Display.SavePicture(shown + ".png");
        using SKBitmap small =
            stage.Display.Frame.Resize(new SKSizeI(270, 480), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using (SKData webp = small.Encode(SKEncodedImageFormat.Webp, quality: 100)) File.WriteAllBytes(shown + ".webp", webp.Span);

        using SKBitmap? kept = SKBitmap.Decode(Path.Combine(ContentLibrary.GameFolder, "../tests/engine/pictures", name + ".webp"));
        double difference = kept is null ? double.PositiveInfinity : WorstDifference(kept, small, tile: 6);
        Assert.True(
            difference <= Tolerance, $"{shown}.png differs by {difference:0.#}. If it is right, copy the .webp beside it to pictures/.");
    }

    /// <summary>Returns the mean difference of a colour channel in the square with the greatest difference.</summary>
    public static double WorstDifference(SKBitmap first, SKBitmap second, int tile)
    {
        SKColor[] a = first.Pixels;
        SKColor[] b = second.Pixels;
        var sums = new int[first.Height / tile + 1, first.Width / tile + 1];
        for (int i = 0; i < a.Length; i++)
        {
            sums[i / first.Width / tile, i % first.Width / tile] +=
                Math.Abs(a[i].Red - b[i].Red) + Math.Abs(a[i].Green - b[i].Green) + Math.Abs(a[i].Blue - b[i].Blue);
        }

        return sums.Cast<int>().Max() / (3.0 * tile * tile);
    }
}
