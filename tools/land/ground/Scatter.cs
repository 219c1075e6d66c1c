using SkiaSharp;
using static Cinderlot.Land.Noise;

namespace Cinderlot.Land;

/// <summary>Distributes boulders, craters and graves on the cells of an area.</summary>
internal sealed class Scatter
{
    private readonly List<Crater> craters = [];
    private readonly List<Grave> graves = [];
    private readonly List<Boulder> boulders = [];

    /// <summary>A boulder made of planes. Each plane has a slope in both directions and a height in the middle of the boulder.</summary>
    private sealed record Boulder(float X, float Y, float Reach, Facet Top, Facet[] Sides, Rgb Colour);
    private readonly record struct Facet(float X, float Y, float Height);

    public Scatter(Location place, Soil soil, SKRect area)
    {
        foreach (var (c, r) in place.Within(area))
        {
            var g = new Rng(c, r, place.Seed);
            var (x, y) = place.Centre(c, r);
            bool isOpen = place.Open(c, r);
            Wall wall = place.Has(c, r) ? place.Walls[c, r] : Wall.Rock;
            if (wall is Wall.Water or Wall.Sand or Wall.Built) continue;
            if (wall == Wall.Grave)
            {
                Grave grave = DigGrave(place, x, y);
                if (!graves.Contains(grave)) graves.Add(grave);
                continue;
            }

            if (place.Biome == Biome.Crater && isOpen && g.Chance(.36f)
                && !RoadNet.Of(place).Cells.Contains((c, r)) && (c, r) != place.Recall)
            {
                bool isBurnt = place.Cells[c, r] == 3;
                float radius = isBurnt ? g.F(34, 98) : g.F(26, 62);
                Rgb floor = isBurnt ? Palette.Scorch * .7f : soil.B * .8f;
                craters.Add(new(x + g.F(-40, 40), y + g.F(-40, 40), radius, floor, Bank: soil.A));
            }

            int count = isOpen ? (g.Chance(.55f) ? 1 + g.I(3) : 0) : wall == Wall.Wood ? 1 : 2 + g.I(3);
            for (int i = 0; i < count; i++)
            {
                float angle = g.F(0, MathF.Tau);
                float far = g.F(48, 78);
                float size = isOpen ? g.F(4, 11) : g.F(9, 26);
                if (g.Chance(.12f) && isOpen) size *= 1.8f;
                boulders.Add(Carve(ref g, soil, x + MathF.Cos(angle) * far, y + MathF.Sin(angle) * far * Camera.SinP, size));
            }
        }
    }

    /// <summary>Adds all objects to a column of the ground, which begins at the given row of the map.</summary>
    public void Add(float x, float first, Span<float> heights, Span<Rgb> colours)
    {
        foreach (Crater crater in craters) crater.Press(x, first, heights, colours);
        foreach (Grave grave in graves) grave.Dig(x, first, heights, colours);
        foreach (Boulder boulder in boulders) Put(boulder, x, first, heights, colours);
    }

    /// <summary>
    /// Creates the grave of a wall cell in the salt pan. Most graves form a ring around the large door in its middle, with their heads
    /// towards the door. One grave with flowers is further away.
    /// </summary>
    private static Grave DigGrave(Location place, float x, float y)
    {
        const float Ring = 1020, Angle = MathF.Tau / 42;
        (float doorX, float doorY) = place.Centre(place.Places[0].c, place.Places[0].r);
        float dx = x - doorX;
        float dy = (y - doorY) / Camera.SinP;
        if (MathF.Sqrt(dx * dx + dy * dy) > Ring * 1.2f) return new(x, y, 0, 1, HasFlowers: true);

        (dy, dx) = MathF.SinCos((MathF.Floor(MathF.Atan2(dy, dx) / Angle) + .5f) * Angle);
        return new(doorX + dx * Ring, doorY + dy * Ring * Camera.SinP, dx, dy, HasFlowers: false);
    }

    private static Boulder Carve(ref Rng g, Soil soil, float x, float y, float size)
    {
        var facets = new Facet[6];
        float turn = g.F(0, 1);
        for (int i = 0; i < 6; i++)
        {
            float angle = turn + (i + g.F(-.25f, .25f)) * MathF.Tau / 6;
            float slope = g.F(.9f, 2.2f);
            facets[i] = new(-MathF.Cos(angle) * slope, -MathF.Sin(angle) * slope, size * slope * g.F(.72f, 1f));
        }
        var top = new Facet(g.F(-.3f, .3f), g.F(-.3f, .3f), size * g.F(.5f, .95f));
        return new(x, y, size * 1.3f, top, facets, Colour.Mix(soil.Rock1, soil.Rock2, g.F()) * g.F(.9f, 1.1f));
    }

    private static void Put(Boulder boulder, float x, float first, Span<float> heights, Span<Rgb> colours)
    {
        float dx = x - boulder.X;
        if (MathF.Abs(dx) > boulder.Reach) return;

        int last = Math.Min(heights.Length - 1, (int)(boulder.Y + boulder.Reach - first));
        for (int y = Math.Max(0, (int)(boulder.Y - boulder.Reach - first)); y <= last; y++)
        {
            float dy = (first + y - boulder.Y) / Camera.SinP;
            float h = boulder.Top.X * dx + boulder.Top.Y * dy + boulder.Top.Height;
            foreach (var (slopeX, slopeY, middle) in boulder.Sides) h = MathF.Min(h, middle + slopeX * dx + slopeY * dy);
            if (h <= 0) continue;

            heights[y] += h;
            colours[y] = Colour.Mix(colours[y], boulder.Colour, Sat(h * .8f));
        }
    }
}
