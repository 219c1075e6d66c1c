namespace Brassfold.Cinderlot.View;

/// <summary>Shows a price with one cell for each of its units.</summary>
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
