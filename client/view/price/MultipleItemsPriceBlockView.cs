namespace Brassfold.Cinderlot.View;

/// <summary>A price as one cell for each of its units.</summary>
public sealed class MultipleItemsPriceBlockView : BaseBindableBehaviour
{
    private readonly List<CellContentView> cellContents = [];

    private CellContentView priceItem = null!;

    public void Initialize(IPriceItemViewModel viewModel)
    {
        Unbind();
        BindToChangeCollection(viewModel.PriceUnits, OnPriceChanged, invokeOnStart: false);
        OnPriceChanged([.. viewModel.PriceUnits]);
    }

    private void OnPriceChanged(IReadOnlyList<IPriceUnitViewModel>? units)
    {
        cellContents.DestroyAll();
        foreach (IPriceUnitViewModel unit in units ?? []) cellContents.Add(priceItem.Show(unit));
    }
}
