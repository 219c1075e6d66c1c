/*
 * Builds four tilted panels side by side on posts, with the seed deciding small differences in
 * tilt and glass. The random numbers are drawn in panel order, so an extra draw changes the panels
 * after it.
 */
using System.Numerics;

namespace Cinderlot.Land;

/// <summary>A row of solar panels with dusty glass.</summary>
internal static class PanelTable
{
    public static Model Build(uint seed, bool isBroken, float high)
    {
        const int count = 4;
        const float wide = 29, deep = 64;
        var table = new Model();
        var random = new Rng(seed);
        int frame = table.Add(Look.Plain, 0x8A7C70);
        int post = table.Add(Look.Plain, 0x6A5A50);
        for (int i = 0; i < count; i++)
        {
            bool hangs = isBroken && i == 3;
            // Panels are 31 apart and start at x = -62. A hanging panel ignores high and draws no
            // random tilt.
            table.Place = Matrix4x4.CreateRotationX(hangs ? .12f : .5f + random.F(-.03f, .03f)) * Matrix4x4.CreateRotationY(hangs ? .3f : 0)
                * Matrix4x4.CreateTranslation((i - count / 2f) * (wide + 2), 0, hangs ? 8 : high);
            table.Box(0, -deep / 2, 0, wide, 3, 3, frame);
            table.Box(0, deep / 2 - 3, 0, wide, 3, 3, frame);
            // The second panel of a broken table keeps only its two rails.
            if (isBroken && i == 1) continue;

            int glass = table.Add(Look.BlindGlass, 0x3A444E, 9 + random.F());
            table.Box(0, -deep / 2, 0, wide, deep, 2.4f, frame);
            table.Box(1.5f, -deep / 2 + 1.5f, 2.4f, wide - 3, deep - 3, .6f, glass);
        }

        table.Place = Matrix4x4.Identity;
        foreach (float x in (float[])[-48, 42])
        {
            // A tilt of about .5 lowers the panel by roughly 10 at y = -18 and raises it by 11 at
            // y = 20, hence the different post heights.
            table.Beam(new(x, -18, -5), new(x, -18, high - 10), 5, post);
            table.Beam(new(x, 20, -5), new(x, 20, high + 10), 5, post);
        }
        return table;
    }
}
