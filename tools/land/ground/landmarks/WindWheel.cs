/*
 * Builds a tapering tower in map coordinates, then a wheel, hub and tail that share the matrix
 * head. Changing head therefore turns the whole upper part without separating its pieces.
 */
using System.Numerics;

namespace Cinderlot.Land;

/// <summary>A wind pump with two missing blades.</summary>
internal static class WindWheel
{
    public static Model Build()
    {
        const float high = 176;
        var wheel = new Model();
        int steel = wheel.Add(Look.Plain, 0x8C8478);
        int blade = wheel.Add(Look.Plain, 0xB4A284);
        int tail = wheel.Add(Look.Plain, 0xA8452F);
        foreach (var (x, y) in new[] { (-22, -20), (22, -20), (22, 20), (-22, 20) })
            wheel.Beam(new(x, y, 0), new(x * .2f, y * .2f, high), 4, steel);
        for (int i = 1; i < 5; i++)
        {
            // Follows the taper of the legs: the first brace, at height 34, has a half width of
            // 18.5, where the legs are at about 18.6.
            float half = 22 * (1 - i * .16f);
            wheel.Beam(new(-half, -half, i * 34), new(half, -half, i * 34), 2.6f, steel);
            wheel.Beam(new(-half, -half, i * 34), new(half * .84f, -half, i * 34 + 32), 2.2f, steel);
        }

        Matrix4x4 head = Matrix4x4.CreateRotationX(-.3f) * Matrix4x4.CreateRotationZ(-.35f) * Matrix4x4.CreateTranslation(0, -12, high);
        for (int i = 0; i < 12; i++)
        {
            // Leaves gaps at 60 and 210 degrees.
            if (i is 2 or 7) continue;

            // Each blade is first twisted about its length, then moved around the hub, then tilted
            // with the head.
            wheel.Place = Matrix4x4.CreateRotationX(.3f) * Matrix4x4.CreateRotationY(i * MathF.Tau / 12) * head;
            wheel.Box(12, -1, -7, 40, 2, 15, blade);
        }
        wheel.Place = head;
        wheel.Ball(new(0, -3, 0), new(8, 8, 8), tail);
        wheel.Beam(new(0, 0, 0), new(0, 54, 0), 4, steel);
        wheel.Box(-1, 48, -14, 2, 34, 30, tail);
        wheel.Place = Matrix4x4.Identity;
        return wheel;
    }
}
