using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Tests.Play;

namespace Brassfold.Cinderlot.Bench;

/// <summary>Measures the search for a path to a cell that cannot be reached, on the map with the most passable cells.</summary>
internal static class PathBenchmark
{
    public static void Run()
    {
        IStuff world = TestWorld.Authored;
        var settings = world.Get<DungeonsTable>()
            .Select(location => MapMessagesFactory.GetLocationSettings(location.Key, world))
            .OrderBy(map => map.PatencyMap.Count(cell => cell != 0))
            .Last();
        int[,] grid = ClientSession.MapFactory.GetDrawParams("", settings).PatencyMap;
        Int2 start = ClientSession.MapFactory.ToCell(settings.StartPlayerPosition);

        Timing.Measure($"path over {grid.Length} cells", 200, () => PathFinding.TryFindPath(grid, start, new Int2(-1, -1), out _));
    }
}
