using System.Runtime.CompilerServices;
using SkiaSharp;
using static Cinderlot.Land.Noise;

namespace Cinderlot.Land;

/// <summary>
/// Draws the buildings of the location "The Zapchurch". The walls of the great hall are straight, although their cells form a zigzag line,
/// and have windows, insulators and cables. Single wall cells have one insulator. The ground in and around the hall is paved.
/// </summary>
internal static class Hall
{
    private static readonly ConditionalWeakTable<Location, Site> Sites = new();

    private sealed record Site(List<HallBlock> Blocks, SKRect Court, List<(SKPoint From, SKPoint To)> Cables);

    public static SKRect Court(Location place) => SiteOf(place).Court;

    /// <param name="left">The left edge of the canvas within the image of the whole map.</param>
    /// <param name="top">The top edge of the canvas within the image of the whole map.</param>
    public static void Draw(SKCanvas canvas, Location place, float left, float top)
    {
        canvas.GetDeviceClipBounds(out SKRectI seen);
        seen.Inflate(80, 80);
        HallBlock[] blocks = [.. SiteOf(place).Blocks.Where(block => seen.IntersectsWith(BoxOf(block))).OrderBy(block => block.Y)];

        foreach (HallBlock block in blocks) block.Picture.DrawShadow(canvas, LeftOf(block), TopOf(block));
        foreach (SKPoint window in blocks.SelectMany(block => block.Windows)) Shine(window, 78, new(255, 150, 62, 120));
        foreach (HallBlock block in blocks)
        {
            block.Picture.DrawBody(canvas, LeftOf(block), TopOf(block));
            block.Picture.DrawGlow(canvas, LeftOf(block), TopOf(block));
        }

        foreach (SKPoint ball in blocks.SelectMany(block => block.Balls)) Shine(ball, 60, new(120, 126, 255, 150));

        float LeftOf(HallBlock block) => block.X - left - block.Picture.X;
        float TopOf(HallBlock block) => block.Y - top - block.Picture.Y;
        SKRectI BoxOf(HallBlock block) =>
            SKRectI.Create((int)LeftOf(block), (int)TopOf(block), block.Picture.Body.Width, block.Picture.Body.Height);

        void Shine(SKPoint at, float reach, SKColor colour) => LightSpot.Draw(canvas, at.X - left, at.Y - top, reach, colour);
    }

    /// <summary>
    /// Draws the cables on the ground into the <see cref="GroundPlan"/>. They run to the fuse from the insulators of the hall, except for
    /// those on its northern wall.
    /// </summary>
    public static void Plan(SKCanvas canvas, Location place)
    {
        using var pen = new SKPaint { IsStroke = true, StrokeCap = SKStrokeCap.Round, BlendMode = SKBlendMode.Src };
        foreach (var (number, (from, to)) in SiteOf(place).Cables.Index())
        {
            var random = new Rng((uint)(number * 31 + 7));
            float dx = to.X - from.X;
            float dy = to.Y - from.Y;
            float length = MathF.Sqrt(dx * dx + dy * dy);
            if (length < 90) continue;

            float alongX = dx / length;
            float alongY = dy / length;
            using var curve = new SKPathBuilder();
            curve.MoveTo(from);
            curve.CubicTo(
                new(from.X + dx * .3f - alongY * random.F(-230, 230), from.Y + dy * .3f + alongX * random.F(-230, 230)),
                new(from.X + dx * .7f - alongY * random.F(-160, 160), from.Y + dy * .7f + alongX * random.F(-160, 160)),
                new(to.X - alongX * 62, to.Y - alongY * 54));
            using SKPath cable = curve.Detach();

            // Several strokes with decreasing width and increasing height give the cable a round surface.
            foreach (var (width, height) in new[] { (13f, 3), (11, 6), (8, 9), (4, 11) })
            {
                pen.StrokeWidth = width;
                pen.Color = new SKColor(192, 0, (byte)(height * 2.55f));
                canvas.DrawPath(cable, pen);
            }
        }
    }

    /// <summary>Adds large stone slabs, partly covered by sand. x and y are positions on the map.</summary>
    public static void Pave(SKRect court, float x, float y, float mid, float big, ref float height, ref Rgb colour)
    {
        float beside = MathF.Max(court.Left - x, x - court.Right) - 40;
        float before = MathF.Max(court.Top - y, y - court.Bottom) - 60;
        float beyond = MathF.Max(beside, before / Camera.SinP);
        if (beyond > 190) return;

        // Two slabs fill a square. Their direction alternates between squares.
        const float Side = 118;
        float u = x / Side;
        float v = y / Camera.SinP / Side;
        float column = MathF.Floor(u);
        float row = MathF.Floor(v);
        (u, v) = (u - column, v - row);
        bool across = ((int)column + (int)row & 1) == 0;
        if (across) v *= 2;
        else u *= 2;
        int second = (int)(across ? v : u);
        if (across) v -= second;
        else u -= second;

        uint random = Rng.Hash((uint)((int)column * 733 + (int)row * 9176 + second * 57));
        float bare = Sat(1.05f - Sat(beyond / 190) * 1.3f - Sat(big * .9f + mid * .7f - .05f) * 1.2f);
        float toSide = MathF.Min(u, 1 - u) * (across ? Side : Side / 2);
        float toEnd = MathF.Min(v, 1 - v) * (across ? Side / 2 : Side);
        float joint = Sat(1 - (MathF.Min(toSide, toEnd) + mid) / 4);
        height += ((random % 16 / 16f - .5f) * 2 - joint * 2) * bare;
        colour = Colour.Mix(colour, Colour.Of(0x8A8180) * (1 + (random / 16 % 16 / 16f - .5f) * .22f - joint * .3f), bare * .85f);
    }

    private static Site SiteOf(Location place) => Sites.GetValue(place, Build);

    private static Site Build(Location place)
    {
        List<List<(int c, int r)>> walls = FindWalls(place);
        var court = SKRect.Empty;
        foreach (var (x, y) in walls.Where(wall => wall.Count > 3).SelectMany(wall => wall).Select(cell => place.Centre(cell.c, cell.r)))
            court = court.IsEmpty ? new(x, y, x + 1, y + 1) : SKRect.Union(court, new(x, y, x + 1, y + 1));
        List<HallBlock> blocks = [.. walls.AsParallel().AsOrdered().Select(wall => HallBlock.Build(place, wall))];

        // The cables on the ground end at the first quest position within the hall. If there is none, they end in the middle.
        SKPoint fuse = place.Places.Select(target => place.Centre(target.c, target.r)).Select(middle => new SKPoint(middle.x, middle.y))
            .Where(court.Contains).FirstOrDefault(new SKPoint(court.MidX, court.MidY));
        List<(SKPoint, SKPoint)> cables = [.. blocks.SelectMany(block => block.Balls).Where(court.Contains).Select(ball => (ball, fuse))];
        return new([.. blocks, GreatFuse.Build(fuse)], court, cables);
    }

    /// <summary>Returns the groups of adjacent wall cells, except for those that touch the edge of the map.</summary>
    private static List<List<(int c, int r)>> FindWalls(Location place)
    {
        HashSet<(int, int)> seen = [];
        List<List<(int c, int r)>> walls = [];
        for (int c = 0; c < place.Cols; c++)
            for (int r = 0; r < place.Rows; r++)
            {
                if (place.Cells[c, r] != 0 || place.Walls[c, r] != Wall.None || !seen.Add((c, r))) continue;

                List<(int c, int r)> wall = [(c, r)];
                for (int i = 0; i < wall.Count; i++)
                {
                    wall.AddRange(Location.Around(wall[i].c, wall[i].r)
                        .Where(next => place.Has(next.c, next.r) && place.Cells[next.c, next.r] == 0 && seen.Add(next)));
                }

                walls.Add(wall);
            }

        return walls;
    }
}
