namespace Cinderlot.Client.View.Tests.Widgets;

/// <summary>Shows widgets side by side above the other windows of the stage.</summary>
internal sealed class WidgetGrid
{
    private readonly Stage stage;
    private readonly GridLayout grid;

    public WidgetGrid(Stage stage, float width, float height)
    {
        this.stage = stage;
        SceneObject screen = stage.Resources.Open("Panel");
        screen.Add<Canvas>().SortingLayer = SortingLayer.Overlay;
        grid = screen.Add<GridLayout>();
        grid.CellSize = new(width, height);
        grid.Spacing = new(16);
        grid.Padding = new(32);
    }

    public T Add<T>(string layout) where T : Component => stage.Resources.Load<T>(layout)!.CloneChild(grid.Transform);

    public CellContentView Cell(ICellContentBaseViewModel content)
    {
        var cell = Add<CellContentView>("ItemCell");
        cell.Initialize(content);
        return cell;
    }
}
