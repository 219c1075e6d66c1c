using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>Shows the items of one category below its name.</summary>
public sealed class SubCategoryHolderView : CustomBehaviour
{
    private TextLabel label = null!;
    private LongGrid cells = null!;

    public void Show(string categoryKey, IEnumerable<IInventoryItemViewModel> items)
    {
        label.Text = Localization.GetText(categoryKey);
        cells.Show(items);
    }

    public CellContentView? ScrollTo(IInventoryItemViewModel item) => cells.ScrollTo(item);
}
