/*
 * Builds models from simple shapes, paints them once per biome when the class is first used, and
 * afterwards only copies the finished pictures onto canvases. Draw takes the pictures of the map's
 * biome, picks one for each built wall cell and draws it in layers. It can be called for separate
 * sections of one map, because the pick depends on just the cell and the map's seed.
 */
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>
/// Draws small objects on single wall cells and pairs of wall cells in a camp: tents, filing cabinets, a stove or a closed ticket counter.
/// </summary>
internal static class CampBuildings
{
    private static readonly Dictionary<Biome, Diorama.Result[]> Pictures = new()
    {
        [Biome.Noon] = Paint(Biome.Noon, Tent(0xC8B890, 0x9A6A44), Tent(0xB9B48E, 0x5E7A5C), Tent(0xD2C4A0, 0xA8503A)),
        [Biome.Ash] = Paint(Biome.Ash, Shelves(5), Shelves(3), Stove()),
        [Biome.Clay] = Paint(Biome.Clay, Counter()),
    };

    /// <param name="left">The left edge of the canvas within the image of the whole map.</param>
    /// <param name="top">The top edge of the canvas within the image of the whole map.</param>
    public static void Draw(SKCanvas canvas, Location place, float left, float top)
    {
        // A biome without an entry in Pictures throws here, even if the place has no built wall.
        Diorama.Result[] pictures = Pictures[place.Biome];
        canvas.GetDeviceClipBounds(out SKRectI seen);
        var area = SKRect.Create(left, top, seen.Width, seen.Height);
        // Pictures reach beyond their cells, so cells up to 300 pixels outside the canvas are
        // included. Without them, objects would be cut off at the canvas edge.
        area.Inflate(300, 300);
        // Sorting by y, then x, puts objects further down the map over those behind them. The
        // random number is seeded with the cell and the map, so a cell seen from two neighbouring
        // canvases gets the same picture. The list keeps the result for both loops below.
        var standing = (
            from cell in place.Within(area)
            where place.Has(cell.c, cell.r) && place.Walls[cell.c, cell.r] == Wall.Built
            let middle = place.Centre(cell.c, cell.r)
            orderby middle.y, middle.x
            let picture = pictures[new Rng(cell.c, cell.r, place.Seed).I(pictures.Length)]
            select (Picture: picture, X: middle.x - left - picture.X, Y: middle.y - top - picture.Y)).ToList();

        // All shadows go first, or the shadow of a later object would fall on the body of an
        // earlier one.
        foreach (var (picture, x, y) in standing) picture.DrawShadow(canvas, x, y);
        foreach (var (picture, x, y) in standing)
        {
            picture.DrawBody(canvas, x, y);
            picture.DrawGlow(canvas, x, y);
        }
    }

    private static Diorama.Result[] Paint(Biome biome, params Model[] models)
    {
        var soil = Soil.Of(biome);
        var painter = new Diorama
        {
            Sun = soil.Sun * 1.2f,
            Sky = soil.Sky * 1.1f,
            Dust = soil.A,
            Ground = soil.A,
        };
        return [.. models.Select(painter.Paint)];
    }

    private static Model Tent(uint cloth, uint stripe)
    {
        var tent = new Model();
        int canvas = tent.Add(Look.Canvas, cloth, 24);
        int band = tent.Add(Look.Canvas, stripe);
        int wood = tent.Add(Look.Post, 0x75503A, 6);
        int dark = tent.Add(Look.Plain, 0x3A302A);
        const float Half = 54, Long = 104, High = 78;

        // Thick plates behind each other form the roof of the tent.
        for (int i = 0; i < 8; i++)
        {
            // The ridge hangs lowest in the middle: slices 0 and 7 keep the full height of 78,
            // while 3 and 4 drop by about 4.9.
            float sag = MathF.Sin(i / 7f * MathF.PI) * 5;
            tent.Plate(-Long / 2 + i * Long / 8, Long / 8, i is 1 or 6 ? band : canvas, new(-Half, 0), new(0, High - sag), new(Half, 0));
        }
        tent.Plate(-Long / 2 - 1, 1, dark, new(-15, 0), new(0, 56), new(15, 0));
        tent.Beam(new(0, -Long / 2 - 4, 0), new(0, -Long / 2 - 4, High + 12), 5, wood);
        // Thin poles run from the roof to the ground. At x = 43.2 the roof is about 14.6 high in
        // the middle, so a start at 14 stays just below the cloth.
        foreach (int side in (int[])[-1, 1])
            foreach (float y in (float[])[-40, 0, 40]) tent.Beam(new(side * Half * .8f, y, 14), new(side * 72, y, 0), 2.5f, wood);
        return tent;
    }

    private static Model Shelves(int full)
    {
        var archive = new Model();
        int steel = archive.Add(Look.Plain, 0x66706E);
        int dark = archive.Add(Look.Plain, 0x3E4544);
        int paper = archive.Add(Look.Canvas, 0xD8CDB4, 5);
        int folder = archive.Add(Look.Canvas, 0xA8845A, 7);
        for (int i = 0; i < 5; i++)
        {
            // A row of five filing cabinets, or of four if one has already been burnt.
            float x = -60 + i * 24;
            // With full = 3, cabinets 0, 1, 2 and 4 stay and the gap is at x = 12; with 5, none is
            // skipped.
            if (i >= full && i != 4) continue;

            archive.Box(x, -18, 0, 22, 34, 74 - i % 2 * 8, steel);
            // The top drawer ends at 6 + 44 + 16 = 66, exactly the height of the lower cabinets,
            // so larger drawers would stick out above them.
            for (int drawer = 0; drawer < 3; drawer++) archive.Box(x + 3, -20, 6 + drawer * 22, 16, 2, 16, dark);
            archive.Box(x + 3, -14, 74 - i % 2 * 8, 15, 24, 9, i % 2 == 0 ? paper : folder);
        }
        archive.Box(-40, -54, 0, 26, 20, 12, paper);
        archive.Box(6, -58, 0, 22, 24, 18, folder);
        archive.Box(34, -48, 0, 20, 18, 7, paper);
        return archive;
    }

    private static Model Stove()
    {
        var stove = new Model();
        int iron = stove.Add(Look.Plain, 0x4A3A34);
        int fire = stove.Add(Look.Glow, 0xFF8A34);
        int paper = stove.Add(Look.Canvas, 0xD8CDB4, 5);
        int wood = stove.Add(Look.Post, 0x75503A, 6);
        stove.Cylinder(0, 0, 0, 27, 58, iron);
        stove.Cylinder(0, 0, 58, 23, 3, fire);
        stove.Ball(new(0, 0, 64), new(15, 15, 16), fire);
        stove.Box(-66, -16, 0, 28, 30, 26, paper);
        stove.Box(-62, -10, 26, 24, 22, 14, paper);
        stove.Box(38, -34, 0, 34, 14, 18, wood);
        stove.Box(38, -26, 18, 34, 5, 22, wood);
        stove.Light(0, -20, 50, 190, 0xFF8A40);
        return stove;
    }

    private static Model Counter()
    {
        var booth = new Model();
        int wall = booth.Add(Look.Post, 0x6E8078, 9);
        int roof = booth.Add(Look.Canvas, 0xB4503A, 16);
        int shutter = booth.Add(Look.Post, 0xA08A6A, 6);
        int board = booth.Add(Look.Plain, 0xE4D8B8);
        int dark = booth.Add(Look.Plain, 0x33302E);
        int brass = booth.Add(Look.Plain, 0xD39C42);
        booth.Box(-46, -26, 0, 92, 60, 84, wall);
        booth.Box(-54, -36, 84, 108, 78, 7, roof);
        booth.Box(-32, -28, 34, 64, 3, 40, shutter); // the closed shutter
        booth.Box(-40, -40, 28, 80, 16, 5, wall);
        booth.Box(-20, -30, 91, 40, 4, 28, board);
        booth.Box(-3, -32, 96, 5, 2, 18, dark); // the display for the current number, which is empty
        // The four posts leave the middle between x = -22 and 22 open, because the ropes join just
        // the outer pairs.
        foreach (float x in (float[])[-62, -22, 22, 62])
        {
            booth.Cylinder(x, -66, 0, 8, 3, brass);
            booth.Cylinder(x, -66, 3, 3, 34, brass);
        }
        booth.Rope(new(-62, -66, 34), new(-22, -66, 34), 9, 4, roof);
        booth.Rope(new(22, -66, 34), new(62, -66, 34), 9, 4, roof);
        return booth;
    }
}
