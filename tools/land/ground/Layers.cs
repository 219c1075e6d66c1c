using static Cinderlot.Land.Noise;

namespace Cinderlot.Land;

/// <summary>The layers on top of the open ground. Each one changes the colour of a point, and most also change its height.</summary>
internal static class Layers
{
    /// <param name="flaw">A noise value that determines where the asphalt breaks first.</param>
    public static void Road(uint plan, Soil soil, float rough, float big, float mid, float dune, float flaw, ref float h, ref Rgb c)
    {
        float bare = (plan >> 24) * (1 / 255f);
        (float sandHeight, Rgb sand) = (h, c);
        WholeRoad(plan, soil, rough, big, mid, dune, ref h, ref c);
        if (bare >= 1) return;

        // Where the sand is thin, the asphalt is broken into pieces and visible through the sand. The ruts stay visible the longest.
        float ripple = Sat(sandHeight - dune) - .4f;
        float fray = (mid * .25f + flaw * .42f - ripple * .1f) * Sat((1 - bare) * 3);
        float share = Step(.42f, .62f, bare + fray);
        float trace = Step(.12f, .65f, bare + fray * .5f) * .3f;
        float rut = RutOf(plan) * (1 - share) * Step(.03f, .40f, bare + fray * .3f);
        h = Lerp(sandHeight, h, Relief(Step(.3f, 1, bare + fray * .3f))) + share * (1 - share) * 2 - rut * .8f;
        c = Colour.Mix(Colour.Mix(sand, c, trace) * (1 - rut * .2f), c, share);
    }

    private static void WholeRoad(uint plan, Soil soil, float rough, float big, float mid, float dune, ref float h, ref Rgb c)
    {
        float whole = 1f / (plan >> 24); // reverses the premultiplied alpha of the plan's colours
        float road = (plan >> 8 & 255) * whole;
        float paint = Sat((plan >> 16 & 255) * whole * 2 - 1);
        float track = Sat(road * 2.4f);
        float asphalt = Sat(road * 2.6f - 1.1f);
        h = Lerp(h, dune * .85f, track * .85f) - track * 1.2f;
        c = Colour.Mix(c, soil.Track, track * Sat(.75f - mid * .5f));
        if (asphalt <= 0) return;

        float left = Sat(asphalt * 1.6f - Sat(rough) * .25f);
        float crack = rough > .62f ? .74f : 1;
        float dust = Sat(big * .5f + mid * .4f) * .45f;
        c = Colour.Mix(c, Palette.Asphalt * (crack * (1 + mid * .1f)), left * (.92f - dust));
        c = Colour.Mix(c, Palette.RoadPaint, paint * left * Sat(.8f - mid) * .8f);
        h += left * 1.2f - (1 - crack) * 2 * left;
    }

    private static float RutOf(uint plan) => Sat((plan >> 16 & 255) * 2.55f / (plan >> 24));

    /// <summary>
    /// Returns how much of a road's height is visible. Even low edges cast a shadow, so heights must disappear in the sand before colours
    /// do.
    /// </summary>
    private static float Relief(float bare) => bare * bare * bare;

    /// <summary>Adds cliffs with three ledges, which follow the wall cells. Noise makes their edges irregular.</summary>
    public static void Cliff(float rock, Soil soil, float rough, float big, float mid, ref float h, ref Rgb c)
    {
        float t = rock + rough * .045f + mid * .05f + big * .03f;
        h += Step(.32f, .52f, t) * 9;
        float up = Step(.505f, .54f, t) * 32 + Step(.62f, .655f, t) * 28 + Step(.79f, .825f, t) * 24;
        if (up <= .3f)
        {
            c = Colour.Mix(c, soil.Rock1, Step(.34f, .5f, t) * .4f);
            return;
        }

        float share = Sat(up * .25f);
        h += up + rough * 3f * share;
        Rgb stone = ((int)(up * .24f + rough * .7f + 8) & 3) switch { 0 => soil.Rock0, 1 => soil.Rock1, 2 => soil.Rock2, _ => soil.Rock3 };
        float flat = Sat((t - .54f) * 14) * (1 - Sat((t - .60f) * 30))
            + Sat((t - .655f) * 14) * (1 - Sat((t - .77f) * 30))
            + Sat((t - .825f) * 14);
        stone = Colour.Mix(stone, Colour.Mix(soil.A, soil.Rock2, .5f), Sat(flat) * .8f);
        c = Colour.Mix(c, stone * (1 + rough * .08f), share);
    }

    /// <summary>Adds a lake with a rocky rim and a shore of salt. The water becomes darker with its depth.</summary>
    public static void Lake(float water, Soil soil, float wave, float big, float mid, ref float h, ref Rgb c)
    {
        const float level = -20f;
        float t = water + mid * .04f + big * .03f;
        float rim = Step(.20f, .38f, t) * (1 - Step(.40f, .50f, t));
        float shore = Step(.41f, .58f, t);
        h += rim * 20;
        c = Colour.Mix(c, soil.Rock2, rim * .35f);
        if (shore <= 0) return;

        h = Lerp(h, -30 + mid * 3, shore);
        c = Colour.Mix(c, Palette.Salt, Step(.15f, .7f, shore) * .8f);
        if (h >= level) return;

        float deep = Sat((level - h) * .17f);
        Rgb far = Colour.Mix(Palette.WaterB, Palette.WaterC, Sat(t * 2.2f - 1.25f));
        c = Colour.Mix(Palette.WaterA, far, deep) * (1 + wave * .06f);
        if (wave > .8f) c = Colour.Mix(c, Palette.Glint, Sat((wave - .8f) * 3) * .4f * deep);
        h = level + wave * .4f;
    }

    /// <summary>Adds dark, uneven ground below trees.</summary>
    public static void Wood(float wood, float rough, float mid, ref float h, ref Rgb c)
    {
        float share = Step(.3f, .6f, wood + mid * .12f);
        c = Colour.Mix(c, Palette.Humus, share * .8f);
        h += share * (7 + rough * 3f);
    }

    public static void Rubble(float ruin, float mid, ref Rgb c) =>
        c = Colour.Mix(c, Palette.Rubble, Step(.25f, .55f, ruin + mid * .15f) * .65f);

    public static void Building(uint plan, float rough, float big, float mid, ref float h, ref Rgb c)
    {
        float height = (plan & 255) * (1 / 255f);
        float share = Sat(height * 16);
        uint material = plan >> 16 & 255;
        Rgb colour = material switch
        {
            < 32 => Palette.Concrete,
            < 96 => Palette.Floor,
            < 160 => Palette.Rust,
            < 224 => Palette.Dark,
            _ => Palette.Bone,
        };
        float broken = height * 100 * (material < 32 ? 1 + rough * .12f : 1);
        h = Lerp(h, big * 20 + broken, share);
        c = Colour.Mix(c, colour * (1 + mid * .16f), share);
    }
}
