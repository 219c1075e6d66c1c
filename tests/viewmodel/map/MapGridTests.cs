/*
 * Checks the conversion between map cells and world coordinates in both directions.
 */
using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.Tests.ViewModel.Map;

public sealed class MapGridTests
{
    /// <summary>
    /// Column 1 lies 0.73825 higher than column 0, half of the cell height of 1.4765.
    /// </summary>
    [Theory]
    [InlineData(0, 0.7395f, 0.73825f)]
    [InlineData(1, 2.2185f, 1.4765f)]
    public void On_the_map_every_second_column_of_cells_is_half_a_cell_higher(int column, float x, float y) =>
        Assert.True(Vector2.Distance(new(x, y), MapGridHelper.FromMatrixToWorldCoordinate(new Int2(column, 0), 0, 0)) < 0.0001f);

    [Theory]
    [InlineData(0, 0)]
    [InlineData(40, -25)]
    [InlineData(450, 380)] // the map is offset by several cells
    public void A_point_near_the_centre_of_a_map_cell_belongs_to_this_cell(int offsetX, int offsetY)
    {
        // The largest miss, 0.7 downwards, stays just within half a cell height.
        Vector2[] misses = [Vector2.Zero, new(0.6f, 0), new(-0.4f, 0.5f), new(0, -0.7f)];
        // The indexes 0 to 19 give five columns of four rows, the size that is passed to the
        // conversion back.
        foreach (Int2 cell in Enumerable.Range(0, 20).Select(index => new Int2(index / 4, index % 4)))
        {
            Vector2 centre = MapGridHelper.FromMatrixToWorldCoordinate(cell, offsetX, offsetY);
            Assert.All(misses, miss =>
                Assert.Equal(cell, MapGridHelper.FromWorldToMatrixCoordinate(centre + miss, 5, 4, offsetX, offsetY)));
        }
    }
}
