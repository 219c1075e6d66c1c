/*
 * Builds a flag on a pole whose foot stands among four tilted-looking boxes, each placed by its
 * own matrix.
 */
using System.Numerics;

namespace Cinderlot.Land;

/// <summary>A landmark for large maps: a flag on a heap of stones.</summary>
internal static class FlagOnStones
{
    public static Model Build()
    {
        var flag = new Model();
        int stone = flag.Add(Look.Plain, 0x9C6A4A);
        int pole = flag.Add(Look.Post, 0x75503A, 6);
        int cloth = flag.Add(Look.Canvas, 0xC8503A, 16);
        foreach (var (x, y, z, size) in new[] { (-11, 4, -4, 17), (10, 6, -4, 15), (1, -8, -4, 16), (0, 2, 8, 13) })
        {
            // The angle is in radians and differs per stone, yet repeats on every build. Rotation
            // precedes translation, so each stone turns about its own middle.
            flag.Place = Matrix4x4.CreateRotationZ(x + y) * Matrix4x4.CreateTranslation(x, y, z);
            flag.Box(-size / 2, -size / 2, 0, size, size * .8f, size * .8f, stone);
        }
        // Place affects the shapes added after it, so the last stone's matrix must be cleared
        // before the pole.
        flag.Place = Matrix4x4.Identity;
        flag.Beam(new(0, 2, 10), new(4, 2, 132), 5, pole);
        flag.Flag(5, 2, 92, 58, 34, cloth);
        return flag;
    }
}
