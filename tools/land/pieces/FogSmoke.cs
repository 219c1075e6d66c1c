using SkiaSharp;
using static Cinderlot.Land.Noise;

namespace Cinderlot.Land;

/// <summary>Draws the texture of the fog. Its red channel shifts the edge of the fog, its green channel is the brightness.</summary>
internal static class FogSmoke
{
    private const int Side = 640;

    public static SKBitmap Paint()
    {
        var picture = new SKBitmap(new SKImageInfo(Side, Side, SKColorType.Bgra8888, SKAlphaType.Opaque));
        for (int y = 0; y < Side; y++)
            for (int x = 0; x < Side; x++)
            {
                float mx = x * 2 + .5f;
                float my = y * 2 + .5f;
                float smoke = Smoke(mx, my);
                float edge = At(Soft, mx * .9f, my * 1.1f) * .10f + At(Soft, mx * 2.1f + 50, my * 2.4f) * .04f;
                float light = .36f + smoke * .26f + (smoke - Smoke(mx + 12, my + 8)) * .55f;
                picture.SetPixel(x, y, new SKColor((byte)(Sat(edge * 2 + .5f) * 255 + .5f), (byte)(Sat(light) * 255 + .5f), 0));
            }
        return picture;
    }

    /// <summary>Noise on rotated and distorted axes, so that its rows and columns are not visible.</summary>
    private static float Smoke(float x, float y)
    {
        y *= 1.3f;
        float u = x * .8f + y * .6f;
        float v = y * .8f - x * .6f;
        float bend = At(Calm, v * .5f + 200, u * .5f) * 40;
        return At(Calm, (u + bend) * .6f, (v - bend * .7f) * .6f) + .5f * At(Calm, (v * 2 - bend * 1.5f) * .6f + 40, (u * 2 + bend) * .6f);
    }
}
