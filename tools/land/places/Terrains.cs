using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>
/// Lists all locations and paints their terrain. The terrain of a location stays the same as long as its map and its entry in this list do
/// not change.
/// </summary>
internal static class Terrains
{
    private sealed record Terrain(string Name, Biome Biome, uint Seed, List<(int c, int r)> Places)
    {
        /// <summary>The cells through which the road to the exit passes if the car does not take the direct route.</summary>
        public List<(int c, int r)> Bends { get; init; } = [];

        /// <summary>
        /// The landmarks. If a landmark must block cars, its cells must be wall cells in the location's file. There, the letter "o" marks a
        /// wall cell without rocks, so that only the landmark is visible.
        /// </summary>
        public List<Landmarks.Standing> Landmarks { get; init; } = [];

        public DryCreek.Course? Creek { get; init; }

        /// <summary>Whether the roads continue to the foot of the rocks and are free of sand, except at their ends.</summary>
        public bool IsSwept { get; init; }

        /// <summary>The folder from which the game loads the images of the terrain.</summary>
        public string Folder { get; init; } = $"maps/{Name}";

        /// <summary>The part of the terrain that the location's card shows: its upper left corner and its width.</summary>
        public (int x, int y, int width)? Card { get; init; }
    }

    private static readonly Terrain[] All =
    [
        new("location_greatplains", Biome.Sand, 29, [(11, 25), (4, 15), (17, 6), (22, 16), (4, 28)])
        {
            Creek = new(20, 32, "LRLRLRRLLRLLRLRLLRRLRLRRLLRLRLRLLRR"),
            Landmarks =
            [
                new(Landmark.WindWheel, 24, 27, 18, -8),
                new(Landmark.Flag, 27, 20, 0, -30),
                new(Landmark.Pylon, 31, 27, -56, -50),
                new(Landmark.PowerLine, 22, 18),
                new(Landmark.Lorry, 25, 15),
                new(Landmark.Sign, 23, 13),
                new(Landmark.Pylon, 24, 9),
                new(Landmark.FallenPylon, 25, 5, -90, 62),
                .. from column in (int[])[28, 29]
                   from row in (int[])[5, 6, 7, 8]
                   where (column, row) != (29, 8)
                   select new Landmarks.Standing(Landmark.Panels + (column + row * 2) % 3, column, row, row * 7 % 5 * 3 - 6),
            ],
        },
        new("location_craterlake", Biome.Crater, 24, [(16, 9), (5, 16), (17, 26), (28, 17)]) { Card = (2750, 2300, 1300) },
        new("location_iron_wood", Biome.Forest, 37, [(12, 9), (19, 16), (14, 27)]),
        new("location_zapchurch", Biome.Church, 11, [(13, 9), (14, 19)]),
        new("location_militarybase_1", Biome.Noon, 11, [(13, 23)])
        {
            Folder = "big_sand_wall/military_base_1_sand_wall",
            Card = (1700, 1850, 1300),
        },
        new("location_militarybase_2", Biome.Ash, 12, [(10, 21)])
        {
            Folder = "big_sand_wall/military_base_2_sand_wall",
            Card = (1720, 2450, 1300),
        },
        new("location_militarybase_3", Biome.Clay, 13, [(5, 23)])
        {
            Folder = "big_sand_wall/military_base_3_sand_wall",
            Card = (430, 2860, 1300),
        },
        new("location_militarybase_4", Biome.Salt, 17, [(13, 24)])
        {
            Folder = "maps/location_militarybase",
            Card = (600, 1870, 2000),
        },
        new("location_tutorial", Biome.Sand, 29, [(5, 1)])
        {
            Bends = [(5, 3), (4, 6)], // The tutorial sends the car along these cells.
            IsSwept = true,
        },
    ];

    public static void Paint(string locations, ArtFolder art)
    {
        foreach (Terrain terrain in All)
        {
            var file = new LocationFile(locations, terrain.Name);
            var place = new Location(file.ReadCells())
            {
                Biome = terrain.Biome,
                Seed = terrain.Seed,
                Start = file.Start,
                Recall = file.Exit,
                Places = terrain.Places,
                Bends = terrain.Bends,
                Landmarks = terrain.Landmarks,
                LandmarkCells = file.FindLandmarks(),
                Creek = terrain.Creek,
                IsSwept = terrain.IsSwept,
            };
            Paint(place, terrain.Folder, art);
            if (terrain.Card is { } part) PaintCard(place, part, $"expedition/places/{terrain.Name}", art);
        }
    }

    /// <summary>Paints a part of the terrain at a smaller scale than on the map, so that a larger part fits into the card.</summary>
    private static void PaintCard(Location place, (int x, int y, int width) part, string name, ArtFolder art)
    {
        const int width = 1016, height = 300;
        using var ground = new GroundPainter(place, part.x, part.y, part.width, part.width * height / width).Paint();
        using var card = Picture.Draw(width, height, canvas =>
        {
            using var image = SKImage.FromBitmap(ground);
            canvas.DrawImage(image, SKRect.Create(width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        });
        art.Save(card, name, quality: 85);
    }

    /// <summary>Cuts the terrain into chunks, numbered row by row from the south-western corner.</summary>
    private static void Paint(Location place, string folder, ArtFolder art)
    {
        art.Clear(folder);
        Parallel.For(0, place.ChunksX * place.ChunksY, chunk =>
        {
            var (x, y) = Corner(place, chunk);
            using var picture = new GroundPainter(place, x, y, Location.Chunk, Location.Chunk).Paint();
            art.Save(picture, $"{folder}/{chunk}", quality: 85);
        });
        Console.WriteLine(folder);
    }

    /// <summary>Returns the upper left corner of a chunk in the image of the whole terrain.</summary>
    private static (int x, int y) Corner(Location place, int chunk) =>
        (chunk % place.ChunksX * Location.Chunk, place.PixelH - (chunk / place.ChunksX + 1) * Location.Chunk);
}
