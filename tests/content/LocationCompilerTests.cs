using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Cinderlot.ContentCompiler;

namespace Cinderlot.Content.Tests;

/// <summary>Tests that the compiler reads maps and reports the line of each mistake.</summary>
public sealed class LocationCompilerTests
{
    internal const string Yard = """
        // A yard with one dangerous corner.
        chunks = 2 1
        chunk size = 1024 1000
        cell offset = 5 7
        camera margins = 1 2 3 4
        [legend]
        # = wall
        . = safe
        ! = high
        S = start
        X = exit
        [map]
        ########
        #X....!#
        #S.#..##
        ########
        """;

    [Fact]
    public void The_compiled_map_lists_its_cells_column_by_column_starting_in_the_south()
    {
        LocationSettingsResponse map = LocationReader.Read("yard.txt", Yard, [])!.Settings;

        Assert.Equal((8, 4, 8), (map.CellsCount.X, map.CellsCount.Y, map.PatencyMapDimentionLength));
        Assert.Equal(new Int2Response(1, 1), map.StartPlayerPosition);
        Assert.Equal(new Int2Response(1, 2), map.RecallChipPosition);
        Assert.Equal([0, 0, 4, 0], map.PatencyMap.Chunk(4).ElementAt(3));
        Assert.Equal([0, 0, 3, 0], map.PatencyMap.Chunk(4).ElementAt(6));
        Assert.Equal(new Int2Response(5, 7), map.OffsetToStartCells);
        Assert.Equal(new Int4Response(1, 2, 3, 4), map.OffsetForCamera);
        Assert.Empty(Compile(Yard));
    }

    [Theory]
    [InlineData("chunks = 2 1", "chunks = 2", 2, "needs 2 whole numbers")]
    [InlineData("chunks = 2 1", "chunks = 1 1", 2, "do not cover all cells")]
    [InlineData("cell offset = 5 7", "", 1, "\"cell offset\" is missing")]
    [InlineData("! = high", "! = high\n? = lava", 10, "one of the meanings")]
    [InlineData("#X....!#", "#X....?#", 14, "'?' is not in the legend")]
    [InlineData("#S.#..##", "#S.#..#", 15, "has 7 cells")]
    [InlineData("#S.#..##", "#S.#S.##", 13, "one start and has 2")]
    [InlineData("#X....!#", "#X....!.", 14, "(7, 2) is on the edge")]
    [InlineData("#X....!#\n#S.#..##", "#X...###\n#S.###.#", 15, "to the cell (6, 1)")]
    [InlineData("#S.#..##", "#S!#..##", 15, "cells of the start")]
    public void A_mistake_in_a_location_file_is_reported_with_its_line(string right, string wrong, int line, string text) =>
        Assert.Contains(Compile(Yard.Replace(right, wrong)), mistake => mistake.Line == line && mistake.Text.Contains(text));

    private static List<Mistake> Compile(string text)
    {
        var mistakes = new List<Mistake>();
        if (LocationReader.Read("yard.txt", text, mistakes) is { } location) mistakes.AddRange(LocationChecker.Check(location));
        return mistakes;
    }
}
