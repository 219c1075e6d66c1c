using SkiaSharp;

namespace Brassfold.Cinderlot.View.Films;

/// <summary>The colours of the old films in the game's cinema: warm, with little colour but strong contrast.</summary>
internal static class FilmTone
{
    private const float Gain = 1.32f;
    private const float Loss = 0.11f;

    // The colours that replace the shades of grey of the film, from black to white in even steps.
    private static readonly SKColor[] Steps = [.. new[] { "20140D", "5E3E27", "A67C50", "E2BE89", "FFECC9" }.Select(SKColor.Parse)];

    public static SKColor Black => Steps[0];

    public static SKColor White => Steps[^1];

    /// <summary>The colour filter that removes the colours of an image and tints it.</summary>
    public static SKColorFilter Filter { get; } = CreateFilter();

    private static SKColorFilter CreateFilter()
    {
        float[] light = [0.30f * Gain, 0.52f * Gain, 0.18f * Gain, 0, -Loss];
        using SKColorFilter grey = SKColorFilter.CreateColorMatrix([.. light, .. light, .. light, 0, 0, 0, 1, 0])!;

        SKColor[] tints = [.. Enumerable.Range(0, 256).Select(level => TintOf(level / 255f))];
        byte[] opacities = [.. Enumerable.Range(0, 256).Select(level => (byte)level)];
        byte[] reds = Array.ConvertAll(tints, color => color.Red);
        byte[] greens = Array.ConvertAll(tints, color => color.Green);
        byte[] blues = Array.ConvertAll(tints, color => color.Blue);
        using SKColorFilter tint = SKColorFilter.CreateTable(opacities, reds, greens, blues)!;
        return SKColorFilter.CreateCompose(tint, grey)!;
    }

    private static SKColor TintOf(float light)
    {
        float position = light * (Steps.Length - 1);
        int step = Math.Min((int)position, Steps.Length - 2);
        return Mix(Steps[step], Steps[step + 1], position - step);
    }

    public static SKColor Mix(SKColor from, SKColor to, float share) => new(
        (byte)float.Lerp(from.Red, to.Red, share),
        (byte)float.Lerp(from.Green, to.Green, share),
        (byte)float.Lerp(from.Blue, to.Blue, share));
}
