using System.Numerics;

namespace Cinderlot.Client.View.Tests.Widgets;

public sealed class GridTests
{
    [Theory]
    [InlineData(5, ChesslikeGridLayoutGroup.Corner.UpperLeft, "50,0 150,0 250,0 0,100 100,100")]
    [InlineData(3, ChesslikeGridLayoutGroup.Corner.UpperLeft, "0,0 100,0 200,0")]
    [InlineData(2, ChesslikeGridLayoutGroup.Corner.UpperRight, "200,0 100,0")]
    [InlineData(4, ChesslikeGridLayoutGroup.Corner.LowerLeft, "0,100 100,100 200,100 50,0")]
    [InlineData(0, ChesslikeGridLayoutGroup.Corner.UpperLeft, "")]
    public void In_a_staggered_grid_every_second_row_is_shifted_by_half_a_cell(
        int cells, ChesslikeGridLayoutGroup.Corner corner, string places) =>
        Assert.Equal(places, Arrange<ChesslikeGridLayoutGroup>(cells, grid => grid.StartCorner = corner));

    [Theory]
    [InlineData(5, 3, 0, "40,0 150,0 260,0 95,110 205,110")]
    [InlineData(5, 3, 1, "0,0 150,0 300,0 75,110 225,110")]
    [InlineData(2, 3, 0, "95,0 205,0")]
    [InlineData(2, 1, 1, "150,0 150,110")] // a single column has no gaps to stretch
    public void The_cells_of_an_incomplete_last_row_are_centred(int cells, int columns, float stretch, string places) =>
        Assert.Equal(places, Arrange<MiddleFittedGridLayoutGroup>(cells, grid =>
            (grid.ConstraintCount, grid.StretchWidthSpace, grid.Spacing, grid.ChildAlignment) =
                (columns, stretch, new(10), Alignment.Top)));

    /// <summary>Returns the upper left corners of the cells in a box with a width of 400.</summary>
    private static string Arrange<T>(int cells, Action<T> setUp) where T : CountedGridLayoutGroup, new()
    {
        using var test = new TestWindow("Well", _ => { });
        T grid = SceneObject.WithRect("grid", test.Stage.Views<Image>().Single().Transform).Add<T>();
        grid.RectTransform.SizeDelta = new(400);
        grid.Constraint = Constraint.FixedColumnCount;
        grid.ConstraintCount = 3;
        setUp(grid);
        for (int i = 0; i < cells; i++) SceneObject.WithRect("cell", grid.Transform);

        IEnumerable<Vector2> middles = grid.Transform.Children.Cast<RectTransform>().Select(cell => cell.AnchoredPosition);
        return string.Join(' ', middles.Select(middle => $"{(int)middle.X - 50},{(int)-middle.Y - 50}"));
    }
}
