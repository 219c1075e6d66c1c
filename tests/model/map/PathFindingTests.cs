using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Tests.Model.Map;

public sealed class PathFindingTests
{
    [Theory]
    [InlineData(".../.../...", 2, 2, "(1, 0) (2, 1) (2, 2)")] // Three paths are equally short, and the game always selects this one.
    [InlineData(".#./.#./...", 2, 0, "(0, 1) (0, 2) (1, 2) (2, 2) (2, 1) (2, 0)")]
    [InlineData("#../.../...", 0, 0, "")] // The start cell may be a wall.
    [InlineData(".#./.#./.#.", 2, 0, null)]
    [InlineData(".../.#./...", 1, 1, null)]
    public void The_shortest_path_around_the_walls_is_found(string rows, int x, int y, string? expected)
    {
        bool found = PathFinding.TryFindPath(Grid(rows), new Int2(0, 0), new Int2(x, y), out List<Int2>? path);
        Assert.Equal(expected, found ? string.Join(' ', path!) : null);
    }

    [Theory]
    [InlineData(".../.../...", "(2, 2)")]
    [InlineData(".../.../..#", "(1, 2)")]
    [InlineData(".../.../.##", "(2, 1)")]
    [InlineData("###/###/###", "")]
    public void A_tap_on_a_wall_selects_the_first_free_cell_next_to_it(string rows, string expected) =>
        Assert.Equal(expected, $"{PathFinding.CheckEndPoint(Grid(rows), new Int2(2, 2))}");

    private static int[,] Grid(string map)
    {
        string[] rows = map.Split('/');
        var grid = new int[rows[0].Length, rows.Length];
        foreach ((int y, string row) in rows.Index())
            foreach ((int x, char cell) in row.Index()) grid[x, y] = cell == '#' ? 0 : 1;
        return grid;
    }
}
