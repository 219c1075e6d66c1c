using System.Numerics;

namespace Cinderlot.Land;

internal enum Look { Plain, Post, Block, Canvas, Hazard, Glow, BlindGlass }

/// <summary>The material of a shape. Size is the size of its pattern, for example of its planks, stones or stripes.</summary>
internal sealed record Surface(Look Look, Rgb First, Rgb Second, float Size)
{
    /// <summary>Returns the colour at a point of the texture, before lighting.</summary>
    public Rgb At(float u, float v, Vector3 place, Rgb dust)
    {
        float grime = Noise.At(Noise.Soft, (place.X + place.Y * .7f) * 2.1f, (place.Z * 1.3f + place.Y) * 2.1f);
        if (Look == Look.Glow) return First * (1.02f + grime * .05f);

        float fine = Noise.At(Noise.Ridge, (place.X - place.Y) * 3.1f, (place.Z + place.Y * .4f) * 3.1f);
        Rgb colour = Look switch
        {
            Look.Post => First * Post(u / Size) * (1 + Noise.At(Noise.Soft, u * 9, v * .9f) * .08f),
            Look.Block => First * Block(u, v) * (fine > .95f ? .72f : 1),
            Look.Canvas => First * (1 + Noise.At(Noise.Soft, u * 1.4f, v * .7f) * .07f) * (Part(u / Size) < .035f ? .80f : 1),
            Look.BlindGlass => Colour.Mix(First, dust, Noise.Sat(.62f + Noise.At(Noise.Soft, place.X * 3 + Size * 700, place.Y * 3) * .9f))
                * (Part(u / Size) < .12f || Part(v / Size) < .12f ? .86f : 1),
            Look.Hazard when Part((u + v) / Size) > .5f => Second,
            _ => First,
        };
        colour *= 1 + grime * .09f + (fine > .6f ? -.05f : 0);

        // Dust collects close to the ground.
        return Colour.Mix(colour, dust * .9f, Noise.Sat(.75f - place.Z / 16 + grime * .35f) * .42f);
    }

    private static float Post(float u)
    {
        float part = Part(u);
        return (.80f + RandomAt(MathF.Floor(u), 5) * .36f) * (part < .11f ? .52f : part > .84f ? 1.12f : 1);
    }

    private float Block(float u, float v)
    {
        float row = MathF.Floor(v / Size);
        float x = u / (Size * 2) + (((int)row & 1) != 0 ? .5f : 0);
        return (.88f + RandomAt(row, MathF.Floor(x)) * .2f) * (Part(v / Size) < .09f || Part(x) < .05f ? .74f : 1);
    }

    private static float Part(float x) => x - MathF.Floor(x);
    private static float RandomAt(float a, float b) => Rng.Hash((uint)(int)a * 7919u ^ (uint)(int)b * 104729u) % 1000 / 1000f;
}
