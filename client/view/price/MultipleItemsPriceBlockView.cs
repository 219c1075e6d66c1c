namespace Brassfold.Cinderlot.View;

/// <summary>Shows a price that can consist of several currencies, resources and items, with one cell for each.</summary>
public sealed class MultipleItemsPriceBlockView : BaseBindableBehaviour
{
    private CellContentView priceItem = null!;

    public void Initialize(IPriceItemViewModel viewModel)
    {
        Unbind();
        BindToChangeCollection(viewModel.PriceUnits, priceItem.ShowOnly, invokeOnStart: false);
        priceItem.ShowOnly(viewModel.PriceUnits);
    }
}
