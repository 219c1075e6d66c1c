using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>The four camps: one yard that they share, and the walls that each lays over it.</summary>
internal static class Camps
{
    private static readonly (int c, int r) LeftPost = (11, 24), RightPost = (15, 24);

    public static void Paint(string locations, ArtFolder art)
    {
        // The last camp has the fewest walls of its own: its rim is that of the yard.
        var last = new LocationFile(locations, "location_militarybase_4");
        Location yard = Build(last, null);
        Grounds.Paint(yard, "maps/location_militarybase", art);

        PaintWalls(Build(last, new(locations, "location_militarybase_1")), yard, "military_base_1_2", art);
        PaintWalls(Build(last, new(locations, "location_militarybase_3")), yard, "military_base_3", art);
        PaintWalls(Build(last, last, LeftPost, RightPost), yard, "military_base_4", art);
    }

    private static Location Build(LocationFile rim, LocationFile? walls, params List<(int c, int r)> posts)
    {
        var cells = new int[rim.Cols, rim.Rows];
        for (int c = 0; c < rim.Cols; c++)
            for (int r = 0; r < rim.Rows; r++)
            {
                bool isRim = c == 0 || r == 0 || c == rim.Cols - 1 || r == rim.Rows - 1
                    || (c == 1 || c == rim.Cols - 2) && (r == 1 || r == rim.Rows - 2) && rim.IsWall(c, r);
                bool isWall = isRim || walls?.IsWall(c, r) == true;
                cells[c, r] = isWall ? 0 : r > 19 && c is > 8 and < 18 ? 4 : 2;
            }
        return new(cells) { Biome = Biome.Sand, Camp = true, Seed = 11, Start = (12, 3), Recall = (13, 3), Posts = posts };
    }

    private static void PaintWalls(Location camp, Location yard, string name, ArtFolder art)
    {
        string folder = $"big_sand_wall/{name}_sand_wall";
        art.Clear(folder);
        CampGate? gate = camp.Posts.Count > 0 ? new() : null;
        Parallel.For(0, camp.ChunksX * camp.ChunksY, chunk =>
        {
            var (x, y) = Grounds.Corner(camp, chunk);
            using SKBitmap walls = WallCutter.Cut(camp, yard, x, y);
            if (gate != null)
            {
                var (left, foot) = camp.Centre(LeftPost.c, LeftPost.r);
                float middle = (left + camp.Centre(RightPost.c, RightPost.r).x) / 2;
                gate.Draw(walls, middle - x, foot - y);
            }
            if (WallCutter.ShowsAnything(walls)) art.Save(walls, $"{folder}/{chunk}", quality: 85);
        });
        Console.WriteLine(folder);
    }
}
