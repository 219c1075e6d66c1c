namespace Cinderlot.Land;

/// <summary>Finds the shortest way over open cells that likes to stay away from walls and to share existing road.</summary>
internal static class RoadFinder
{
    public static List<(int c, int r)> Find(Location place, (int c, int r) from, (int c, int r) to, HashSet<(int, int)> road)
    {
        var cost = new Dictionary<(int, int), float> { [from] = 0 };
        var back = new Dictionary<(int, int), (int, int)>();
        var queue = new PriorityQueue<(int c, int r), float>();
        queue.Enqueue(from, 0);
        while (queue.TryDequeue(out var cell, out float paid))
        {
            if (cell == to) break;
            if (paid > cost[cell]) continue;

            foreach (var next in Location.Around(cell.c, cell.r))
            {
                if (!place.Open(next.c, next.r)) continue;

                float price = paid + (road.Contains(next) ? .35f : Fresh(place, next));
                if (cost.TryGetValue(next, out float known) && price >= known - 1e-4f) continue;

                cost[next] = price;
                back[next] = cell;
                queue.Enqueue(next, price);
            }
        }
        if (!back.ContainsKey(to)) return [];

        List<(int c, int r)> way = [to];
        while (way[^1] != from) way.Add(back[way[^1]]);
        way.Reverse();
        return way;
    }

    private static float Fresh(Location place, (int c, int r) cell)
    {
        int walls = Location.Around(cell.c, cell.r).Count(next => !place.Open(next.c, next.r));
        return 1f + walls * .35f + Rng.Hash((uint)(cell.c * 91 + cell.r) ^ place.Seed) % 100 * .006f;
    }
}
