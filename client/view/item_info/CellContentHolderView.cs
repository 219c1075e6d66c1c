using Brassfold.Cinderlot.ViewModel.DropInfo;

namespace Brassfold.Cinderlot.View.ItemInfo;

/// <summary>Shows cells below a caption.</summary>
public sealed class CellContentHolderView : Behaviour
{
    private readonly List<CellContentView> cellContentViews = [];

    private TextLabel label = null!;
    private CellContentView cellContentTemplate = null!;

    public TextLabel Label => label;

    /// <summary>Adds a cell for each element. For an item that a chest can contain, the cell shows the item itself.</summary>
    public void SetContent(IEnumerable<ICellContentBaseViewModel> content) =>
        cellContentViews.AddRange(content.Select(each =>
            cellContentTemplate.Show((each as ItemDropInfoCellContentViewModel)?.Item ?? each)));

    public void ResetContent() => cellContentViews.DestroyAll();
}
