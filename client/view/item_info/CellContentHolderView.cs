using Brassfold.Cinderlot.ViewModel.DropInfo;

namespace Brassfold.Cinderlot.View.ItemInfo;

/// <summary>Shows cells below a caption.</summary>
public sealed class CellContentHolderView : Behaviour
{
    private readonly List<CellContentView> cellContentViews = [];

    private TextLabel label = null!;
    private CellContentView cellContentTemplate = null!;

    public TextLabel Label => label;

    /// <summary>
    /// The text key of a caption for the contents of an item. Single contents, such as the fuel in a can, are certain.
    /// </summary>
    public string CaptionKey => cellContentViews.Count == 1 ? "dropinfo_label_certain" : "dropinfo_label_valuable";

    /// <summary>Adds a cell for each element. For an item that a chest can contain, the cell shows the item itself.</summary>
    public void SetContent(IEnumerable<ICellContentBaseViewModel> content) =>
        cellContentViews.AddRange(content.Select(each =>
            cellContentTemplate.Show((each as ItemDropInfoCellContentViewModel)?.Item ?? each)));

    public void ResetContent() => cellContentViews.DestroyAll();
}
