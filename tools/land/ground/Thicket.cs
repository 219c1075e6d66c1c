using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Distributes plants: many on cells with trees, and a few on open ground.</summary>
internal static class Thicket
{
    /// <summary>Returns the plants with the positions of their feet in the image of an area.</summary>
    public static List<Flora.Standing> Grow(Location place, SKRect area, CellFields fields)
    {
        var plants = new List<Flora.Standing>();
        foreach (var (c, r) in place.Within(new(area.Left - 180, area.Top - 40, area.Right + 80, area.Bottom + 160)))
        {
            var g = new Rng(c, r, place.Seed + 9);
            var (x, y) = place.Centre(c, r);
            if ((place.Has(c, r) ? place.Walls[c, r] : place.Outside) == Wall.Wood)
                for (int i = 0; i < 9; i++)
                {
                    float px = x + (i % 3 - 1) * 47 + g.F(-17, 17);
                    float py = y + (i / 3 - 1) * 46 + g.F(-17, 17);
                    plants.Add(new(px - area.Left, py - area.Top, g.F(.72f, 1.12f), Flora.Trees[g.I(Flora.Trees.Length)]));
                }
            else if (place.Open(c, r) && place.Biome != Biome.Salt)
            {
                int count = g.I(place.Biome == Biome.Sand ? 4 : 3) - 1;
                for (int i = 0; i < count; i++)
                {
                    float angle = g.F(0, MathF.Tau);
                    float far = g.F(40, 78);
                    float px = x + MathF.Cos(angle) * far;
                    float py = y + MathF.Sin(angle) * far * Camera.SinP;
                    plants.Add(new(px - area.Left, py - area.Top, g.F(.7f, 1.3f), Flora.Scrub[g.I(Flora.Scrub.Length)]));
                }
                if (place.Biome == Biome.Forest && g.Chance(.16f))
                {
                    float px = x + g.F(-60, 60) - area.Left;
                    plants.Add(new(px, y + 62 - area.Top, g.F(.5f, .75f), Flora.Trees[g.I(Flora.Trees.Length)]));
                }
            }
        }

        // Uses the formula for the height of the dunes instead of the painted ground, so that adjacent images match.
        return
        [
            .. from plant in plants
               let y = plant.Y - Camera.CosP * (CellFields.DuneAt(plant.X + area.Left, plant.Y + area.Top) * 20 + 5)
               where !place.IsCamp || fields.SandAt(plant.X + area.Left, y + area.Top + 24) <= .22f
               select plant with { Y = y },
        ];
    }
}
