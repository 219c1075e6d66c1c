namespace Cinderlot.Land;

internal enum Wall : byte { None, Rock, Ruin, Water, Wood, Sand, Grave, Built }

/// <summary>
/// Chooses the type of each wall cell. It mainly depends on the type of terrain, on the size of the group of adjacent wall cells, and on
/// whether the group touches the edge of the map. If several types are possible, one is selected at random.
/// </summary>
internal static class WallKinds
{
    public static Wall[,] Choose(Location place)
    {
        var walls = new Wall[place.Cols, place.Rows];
        var seen = new HashSet<(int, int)>();
        for (int c = 0; c < place.Cols; c++)
            for (int r = 0; r < place.Rows; r++)
            {
                if (place.Cells[c, r] != 0 || !seen.Add((c, r))) continue;

                var block = new List<(int c, int r)> { (c, r) };
                bool isRim = false;
                for (int i = 0; i < block.Count; i++)
                    foreach (var (a, b) in Location.Around(block[i].c, block[i].r))
                        if (!place.Has(a, b)) isRim = true;
                        else if (place.Cells[a, b] == 0 && seen.Add((a, b))) block.Add((a, b));

                uint random = Rng.Hash((uint)(c * 131 + r * 7) ^ place.Seed);
                foreach (var (a, b) in block)
                    walls[a, b] = place.IsCamp ? InCamp(place, (a, b), block.Count, isRim) : InLand(
                        place.Biome, block.Count, isRim, random);

                // In the salt pan, walls away from the edge of the map normally become graves. Those around the first quest position are
                // kept free for the large door.
                if (place.Biome == Biome.Salt && block.Intersect(Location.Around(place.Places[0].c, place.Places[0].r)).Any())
                    foreach (var (a, b) in block) walls[a, b] = Wall.Built;
            }
        foreach (var (c, r) in place.LandmarkCells) walls[c, r] = Wall.Built;
        return walls;
    }

    private static Wall InLand(Biome biome, int size, bool isRim, uint random) => biome switch
    {
        Biome.Forest when isRim => Wall.Wood,
        _ when isRim => Wall.Rock,
        Biome.Crater => size >= 4 ? Wall.Water : random % 4 == 0 ? Wall.Ruin : Wall.Rock,
        Biome.Forest => size <= 2 && random % 3 == 0 ? Wall.Ruin : Wall.Wood,
        Biome.Salt => Wall.Grave,
        Biome.Church => Wall.None, // The walls of the hall are painted later, onto the finished ground.
        // On sand, a single cell never becomes a ruin, because it would look like a place that the car can visit.
        _ => size is > 1 and <= 5 && random % 5 < 3 ? Wall.Ruin : Wall.Rock,
    };

    private static Wall InCamp(Location place, (int c, int r) cell, int size, bool isRim)
    {
        if (!isRim) return size <= 2 ? Wall.Built : Wall.Sand;
        return Location.Around(cell.c, cell.r).Any(next => place.Open(next.c, next.r)) ? Wall.Sand : Wall.None;
    }
}
