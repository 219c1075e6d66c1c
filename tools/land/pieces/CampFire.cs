/*
 * Models the fireplace, lights it from above the logs and returns the painted body, trimmed,
 * without flames.
 */
using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Three logs in a ring of stones. The flames are drawings of their own, which move.</summary>
internal static class CampFire
{
    private const float Pitch = .42f;

    public static SKBitmap Paint()
    {
        var fire = new Model();
        int stone = fire.Add(Look.Plain, 0x6A6058);
        int log = fire.Add(Look.Post, 0x5E4030, 5);
        for (int i = 0; i < 9; i++)
        {
            // Nine steps of 40 degrees close the ring. Each box starts 20 from the middle, so
            // rotation alone spreads the stones.
            fire.Place = Matrix4x4.CreateRotationZ(40 * i * MathF.PI / 180);
            fire.Box(20, -7, 0, 10, 13, 8, stone);
        }
        fire.Place = Matrix4x4.Identity;
        fire.Tube(new(-20, -6, 5), new(16, 10, 13), 4.5f, log);
        fire.Tube(new(-16, 12, 5), new(18, -8, 13), 4.5f, log);
        fire.Tube(new(2, -18, 4), new(-4, 16, 14), 4.5f, log);
        fire.Light(0, -4, 40, 90, 0xE0662A);

        // CosP is derived from Pitch so that both describe the same angle: .42 gives about .91.
        var painter = new Diorama { Scale = 3.6f, SinP = Pitch, CosP = MathF.Sqrt(1 - Pitch * Pitch) };
        return Picture.Trim(painter.Paint(fire).Body);
    }
}
