using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>
/// One group of adjacent wall cells, or the large fuse, as an image. Contains the positions of its lights and of the metal balls on its
/// insulators.
/// </summary>
internal sealed record HallBlock(Diorama.Result Picture, float X, float Y, List<SKPoint> Windows, List<SKPoint> Balls)
{
    private const float High = 92, Thick = 62;

    private static readonly Rgb Ground = Colour.Of(0x6E5E68);

    public static readonly Diorama Painter = new()
    {
        Sun = Colour.Light(1.24f, .96f, .80f),
        Sky = Colour.Light(.44f, .45f, .58f),
        Dust = Ground,
        Ground = Ground,
    };

    /// <summary>
    /// Builds walls along the rows and columns of the cells, with a tower at each corner and a pillar at each end. If there are only one or
    /// two cells, builds a pillar on each.
    /// </summary>
    public static HallBlock Build(Location place, List<(int c, int r)> cells) => new Mason(place, cells).Build();

    private sealed class Mason
    {
        private readonly Location place;
        private readonly List<(int c, int r)> cells;
        private readonly float originX, originY;
        private readonly Model model = new();
        private readonly List<SKPoint> windows = [], balls = [];
        private readonly int stone, ledge, cap, glaze, copper, pane, cable;

        public Mason(Location place, List<(int c, int r)> cells)
        {
            this.place = place;
            this.cells = cells;
            (originX, originY) = place.Centre(cells[0].c, cells[0].r);
            stone = model.Add(Look.Block, 0x86706C, 22);
            cap = model.Add(Look.Block, 0x746470, 30);
            ledge = model.Add(Look.Plain, 0x5E5664);
            glaze = model.Add(Look.Plain, 0xC6D0C0);
            copper = model.Add(Look.Plain, 0xC06E3A);
            pane = model.Add(Look.Glow, 0xFFA646);
            cable = model.Add(Look.Plain, 0x2C2833);
        }

        public HallBlock Build()
        {
            if (cells.Count < 3)
                foreach (var (c, r) in cells) Pillar(X(c), Y(c, r), 40, 46, .95f, 4);
            else Walls();
            return new(Painter.Paint(model), originX, originY, windows, balls);
        }

        private float X(int c) => place.Centre(c, 0).x - originX;
        private float Y(int c, int r) => (originY - place.Centre(c, r).y) / Camera.SinP;

        /// <summary>Returns the position in the map image for a point on the ground.</summary>
        private SKPoint Seen(float x, float y) => new(originX + x, originY - y * Camera.SinP);

        private void Walls()
        {
            var ends = new List<SKPoint>();
            var rows = cells.GroupBy(cell => cell.r).Where(row => row.Count() > 1)
                .Select(row => (From: row.Min(cell => cell.c), To: row.Max(cell => cell.c), Y: row.Average(cell => Y(cell.c, cell.r))))
                .ToList();
            foreach (var (from, to, y) in rows)
            {
                float a = X(from);
                float b = X(to);
                Masonry(a - 30, y - Thick / 2, b - a + 60, Thick, High);
                ends.AddRange([new(a, y), new(b, y)]);
                for (float x = a + 92; x < b - 60; x += 74) Window(x, y - Thick / 2);
                Cable(a + 50, y, b - 50, y);
            }

            foreach (var column in cells.GroupBy(cell => cell.c).Where(column => column.Count() > 2))
            {
                float x = X(column.Key);
                float a = column.Min(cell => Y(cell.c, cell.r));
                float b = column.Max(cell => Y(cell.c, cell.r));
                if (rows.FirstOrDefault(row => row.From <= column.Key && row.To >= column.Key) is { To: > 0 } crossed)
                {
                    if (crossed.Y > (a + b) / 2) b = crossed.Y;
                    else a = crossed.Y;
                }
                Masonry(x - Thick / 2, a - 30, Thick, b - a + 60, High);
                ends.AddRange([new(x, a), new(x, b)]);
                Cable(x, a + 50, x, b - 50);
            }

            foreach (var end in ends.GroupBy(end => (MathF.Round(end.X), MathF.Round(end.Y))))
            {
                SKPoint at = end.First();
                if (end.Count() > 1) Pillar(at.X, at.Y, 62, 124, 1.15f, 4);
                else Pillar(at.X, at.Y, 42, 104, .62f, 2);
            }
        }

        private void Masonry(float x, float y, float width, float depth, float height)
        {
            model.Box(x - 8, y - 8, 0, width + 16, depth + 16, 14, ledge);
            model.Box(x, y, 0, width, depth, height, stone, cap);
            model.Box(x - 5, y - 5, height, width + 10, depth + 10, 8, ledge, cap);
        }

        private void Pillar(float x, float y, float half, float height, float size, int discs)
        {
            Masonry(x - half, y - half, half * 2, half * 2, height);
            Insulator(x, y, height + 8, size, discs);
        }

        private void Insulator(float x, float y, float z, float size, int discs)
        {
            model.Cylinder(x, y, z, 17 * size, discs * 20 * size + 14, copper);
            for (int i = 0; i < discs; i++)
            {
                float wide = (46 - i * 4) * size;
                float narrow = (42 - i * 4) * size;
                model.Cylinder(x, y, z + (8 + i * 20) * size, wide, 6 * size, glaze, top: narrow);
                model.Cylinder(x, y, z + (14 + i * 20) * size, narrow, 6 * size, glaze, top: 26 * size);
            }
            float top = z + (discs * 20 + 16) * size;
            model.Ball(new(x, y, top), new Vector3(20, 20, 18) * size, copper);
            balls.Add(Seen(x, y + top * Camera.CosP / Camera.SinP));
        }

        private void Window(float x, float y)
        {
            model.Place = Matrix4x4.CreateTranslation(x, y, 0);
            model.Plate(-3, 3, ledge, new(-17, 26), new(-17, 64), new(-10, 76), new(0, 84), new(10, 76), new(17, 64), new(17, 26));
            model.Plate(-5, 3, pane, new(-11, 30), new(-11, 62), new(-7, 71), new(0, 77), new(7, 71), new(11, 62), new(11, 30));
            model.Light(0, -34, 40, 70, 0xFF9A38);
            model.Place = Matrix4x4.Identity;
            windows.Add(Seen(x, y - 26));
        }

        /// <summary>Adds a cable along the top of a wall, held by small insulators.</summary>
        private void Cable(float x, float y, float toX, float toY)
        {
            int count = Math.Max(1, (int)((MathF.Abs(toX - x) + MathF.Abs(toY - y)) / 110));
            float dx = (toX - x) / count;
            float dy = (toY - y) / count;
            for (int i = 0; i < count; i++)
            {
                float ax = x + dx * i;
                float ay = y + dy * i;
                model.Rope(new(ax, ay, High + 26), new(x + dx * (i + 1), y + dy * (i + 1), High + 26), 10, 7, cable);
                if (i == 0) continue;

                model.Cylinder(ax, ay, High + 6, 13, 6, glaze, top: 10);
                model.Cylinder(ax, ay, High + 14, 11, 6, glaze, top: 7);
            }
        }
    }
}
