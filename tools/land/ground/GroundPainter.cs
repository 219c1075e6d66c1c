using SkiaSharp;
using static Cinderlot.Land.Noise;

namespace Cinderlot.Land;

/// <summary>Paints any part of a location's ground, based on its cells. Adjacent parts fit together without visible edges.</summary>
internal sealed class GroundPainter : Relief
{
    private readonly Location place;
    private readonly float left, top; // the position of the painted part in the image of the whole map
    private readonly Soil soil;
    private readonly SKRect court; // the area of the great hall in the location "The Zapchurch"

    private readonly SKPoint pan; // the middle of the salt pan

    private CellFields fields = null!;
    private Scatter scatter = null!;
    private GroundPlan plan = null!;
    private DryCreek? creek;

    public GroundPainter(Location place, int left, int top, int width, int height)
        : base(width, height, new(Left: 160, Right: 48, Top: 48, Bottom: 96))
    {
        this.place = place;
        this.left = left;
        this.top = top;
        soil = Soil.Of(place.Biome);
        Sun = soil.Sun;
        Sky = soil.Sky;
        if (place.Biome == Biome.Church) court = Hall.Court(place);
        if (place.Biome == Biome.Salt)
        {
            (float x, float y) = place.Centre(place.Places[0].c, place.Places[0].r);
            pan = new(x, y);
        }
    }

    protected override void Prepare()
    {
        var area = SKRect.Create(left - Beyond.Left, top - Beyond.Top, GridWidth, GridHeight);
        fields = new(place, area.Left, area.Top, GridWidth, GridHeight);
        scatter = new(place, soil, area);
        plan = new(place, area);
        if (place.Creek is { } course) creek = new(place, course, area);
    }

    protected override void Finish(SKCanvas canvas)
    {
        Flora.Draw(canvas, Thicket.Grow(place, SKRect.Create(left, top, Width, Height), fields));
        if (place.Biome == Biome.Church) Hall.Draw(canvas, place, left, top);
        if (place.Landmarks.Count > 0) Landmarks.Draw(canvas, place, left, top);
        if (place.IsCamp) CampBuildings.Draw(canvas, place, left, top);
        if (place.Biome == Biome.Salt) LastDoor.Draw(canvas, pan.X - left, pan.Y - top);
    }

    protected override void FillColumn(int x, Span<float> heights, Span<Rgb> colours)
    {
        float mx = left + x;
        float first = top - Beyond.Top;
        Span<float> soft = stackalloc float[N + 1];
        Span<float> ridge = stackalloc float[N + 1];
        Span<float> flaws = stackalloc float[N + 1];
        Span<float> grain = stackalloc float[N + 1];
        Line(Soft, mx * .83f + 91, soft);
        Line(Ridge, mx * .55f, ridge);
        Line(Soft, mx * 2.9f + 33, flaws);
        Line(Grain, (int)mx, grain);

        ReadOnlySpan<uint> built = plan.Column(x + Beyond.Left);
        Span<SandWall.Basket> baskets = stackalloc SandWall.Basket[heights.Length / 30 + 4];
        int firstBasket = place.IsCamp ? SandWall.Row(baskets, mx, first, heights.Length, place.Seed, fields.SandAt) : 0;

        Span<float> here = stackalloc float[CellFields.Count];
        Span<float> change = stackalloc float[CellFields.Count];
        for (int y = 0; y < heights.Length; y++)
        {
            if (y % CellFields.Step == 0) fields.Read(x + Beyond.Left, y, here, change);
            float my = first + y;
            float depth = my * Camera.DepthOfRow + 8192;
            float mid = On(soft, depth * .83f);
            float big = here[CellFields.Dunes];
            float rough = On(ridge, depth * .55f);
            float dune = big * 20 + mid * 3f;

            float h = dune + grain[(int)(my + 8192) & M] * .13f;
            if (place.Biome != Biome.Forest && here[CellFields.Rock] < .4f) h += Ripple(mx, depth, big, mid);
            Rgb c = OpenGround(here[CellFields.Threat], big, mid);
            if (!court.IsEmpty) Hall.Pave(court, mx, my, mid, big, ref h, ref c);
            if (place.Biome == Biome.Salt) SaltPan.Cover(mx, my, pan, here[CellFields.Rock], mid, big, dune, ref h, ref c);
            uint road = plan.Crumbled(x + Beyond.Left, y, mid, rough);
            if (GroundPlan.HasRoad(road)) Layers.Road(road, soil, rough, big, mid, dune, On(flaws, depth * 1.9f), ref h, ref c);

            if (here[CellFields.Rock] > .24f) Layers.Cliff(here[CellFields.Rock], soil, rough, big, mid, ref h, ref c);
            if (here[CellFields.Water] > .12f) Layers.Lake(here[CellFields.Water], soil, Wave(mx, depth), big, mid, ref h, ref c);
            if (here[CellFields.Wood] > .1f) Layers.Wood(here[CellFields.Wood], rough, mid, ref h, ref c);
            if (here[CellFields.Ruin] > .1f) Layers.Rubble(here[CellFields.Ruin], mid, ref c);
            if (here[CellFields.Sand] > .1f)
                SandWall.Raise(baskets, firstBasket, mx, my * Camera.DepthOfRow, here[CellFields.Sand], mid, soil, ref h, ref c);
            if (GroundPlan.HasBuilding(built[y])) Layers.Building(built[y], On(ridge, depth * 1.1f), big, mid, ref h, ref c);

            (heights[y], colours[y]) = (h, c);
            for (int k = 0; k < here.Length; k++) here[k] += change[k];
        }
        creek?.Dig(x + Beyond.Left, left - Beyond.Left, first, soil, heights, colours);
        scatter.Add(mx, first, heights, colours);
    }

    /// <summary>Combines two slanted noise textures with different repeat distances, so that the waves do not repeat visibly.</summary>
    private static float Wave(float x, float depth) =>
        (At(Soft, x * .35f + depth * .23f, depth * 1.9f) + At(Soft, x * .47f - depth * .37f, depth * 3.1f)) * .7f;

    /// <summary>Returns the height of wind ripples. They appear only in some areas.</summary>
    private static float Ripple(float x, float depth, float big, float mid)
    {
        float strength = big * 2f - .1f;
        if (strength <= 0) return 0;

        float wave = x * .062f + big * 3.1f + mid * .55f + depth * .011f;
        wave -= (int)wave;
        if (wave < 0) wave++;
        wave = wave * 2 - 1;
        return (1 - wave * wave) * .95f * MathF.Min(strength, 1);
    }

    private Rgb OpenGround(float threat, float big, float mid)
    {
        Rgb c = Colour.Mix(soil.B, soil.A, Sat(.5f + mid * .5f + big * .35f));
        c = Colour.Mix(c, soil.C, Sat(-big * 1.2f - .1f + mid * .2f) * .8f);
        return threat > .02f ? Colour.Mix(c, Palette.Scorch, Sat(threat * (.6f + mid * .5f)) * .5f) : c;
    }
}
