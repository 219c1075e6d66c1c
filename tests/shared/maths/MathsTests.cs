/*
 * Checks the decimal logarithm, rounding, map geometry, fuel cost and array helpers against fixed
 * values or an independent calculation. The framework's logarithm serves as reference for
 * Mathf.Log, and repeated GetNeighbors calls serve as reference for InRadius.
 */
namespace Brassfold.Cinderlot.Tests.Shared;

public class MathsTests
{
    [Theory]
    [InlineData(8, 2)]
    [InlineData(1, 10)]
    [InlineData(0.001, 3)]
    [InlineData(2.72, 0.5)]
    [InlineData(123456789, 1.5)]
    public void The_logarithm_for_decimals_matches_the_logarithm_of_the_framework(double value, double newBase) =>
        Assert.Equal(Math.Log(value, newBase), (double)Mathf.Log((decimal)value, (decimal)newBase), tolerance: 1e-12);

    [Theory]
    [InlineData(8, 1, "Wrong newBase value 1")]
    [InlineData(-1, 2, "Wrong log value -1")]
    [InlineData(0, 2, "x must be greater than zero")]
    [InlineData(8, 0, "x must be greater than zero")]
    public void Invalid_arguments_of_the_logarithm_are_rejected(int value, int newBase, string message) =>
        Assert.Equal(message, Assert.Throws<ArgumentException>(() => Mathf.Log(value, newBase)).Message);

    [Theory]
    [InlineData(2.5, 2)]
    [InlineData(3.5, 4)]
    [InlineData(-1.5, -2)]
    public void Numbers_halfway_between_two_integers_are_rounded_to_the_even_one(double value, int rounded) =>
        Assert.Equal((rounded, rounded), (Mathf.RoundToInt((float)value), Mathf.RoundToInt((decimal)value)));

    /// <summary>
    /// The neighbours depend on the column: (1, 0) touches (0, 1) and (2, 1), but (0, 0) does not
    /// touch (1, 1). Cells outside the 10 by 10 map are left out.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "(0, 1), (1, 0)")]
    [InlineData(1, 0, "(0, 1), (1, 1), (2, 1), (2, 0), (0, 0)")]
    [InlineData(9, 9, "(9, 8), (8, 9)")]
    public void The_neighbours_of_a_map_cell_are_listed_in_a_fixed_order(int x, int y, string cells) =>
        Assert.Equal(cells, MapHelper.GetNeighbors(x, y, 10, 10).ToStringFull());

    [Theory]
    [InlineData(4, 4)]
    [InlineData(5, 0)]
    public void A_radius_contains_all_map_cells_that_can_be_reached_within_this_number_of_steps(int x, int y)
    {
        // Index 37 becomes cell (3, 7), so the list covers the whole map.
        Int2[] map = [.. Enumerable.Range(0, 100).Select(i => new Int2(i / 10, i % 10))];
        HashSet<Int2> reached = [new(x, y)];

        for (int radius = 0; radius < 7; radius++)
        {
            // At radius 0 only the start cell may match. Each pass then adds the neighbours of all
            // cells reached so far, which gives the expected set for the next radius. Both sides
            // are sets, so order does not matter.
            Assert.Equal(reached, map.Where(cell => MapHelper.InRadius(new Int2(x, y), cell, radius)).ToHashSet());
            reached = [.. reached, .. reached.SelectMany(cell => MapHelper.GetNeighbors(cell.x, cell.y, 10, 10))];
        }
    }

    /// <summary>
    /// The rows fit the cell cost minus the engine value: 5 - 2 = 3. For 0 - 3 the result is raised
    /// to 0 on the tutorial map and to 1 on the other one.
    /// </summary>
    [Theory]
    [InlineData("location_tutorial", 0, 3, 0)]
    [InlineData("location_tutorial", 5, 2, 3)]
    [InlineData("location_1", 0, 3, 1)]
    public void A_car_can_drive_without_using_fuel_only_on_the_tutorial_map(string map, int cellCost, int engine, int fuel) =>
        Assert.Equal(fuel, MapHelper.MovementCost(map, cellCost, engine));

    [Fact]
    public void A_two_dimensional_array_can_be_flattened_and_restored()
    {
        int[,] grid = { { 1, 2, 3 }, { 4, 5, 6 } };

        Assert.Equal([1, 2, 3, 4, 5, 6], grid.Decrease());
        // The argument is the number of rows: two rows of three put 4 at [1, 0], while two columns
        // would put 3 there. Six numbers cannot form four equal rows, hence the exception below.
        Assert.Equal(4, grid.Decrease().Increase(2)[1, 0]);
        Assert.Throws<IndexOutOfRangeException>(() => grid.Decrease().Increase(4));
    }
}
