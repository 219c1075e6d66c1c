namespace Brassfold.Cinderlot.View;

/// <summary>Shows the sign of an item slot, unless the cell stands for money or a resource.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class CellContentSlotIconActivity : CellContentComponentView<ICellContentBaseViewModel>
{
    private SceneObject slotIcon = null!;

    protected override void OnInitialize(ICellContentBaseViewModel viewModel) =>
        slotIcon.SetActive(viewModel is not (ResourcePriceUnitViewModel or CurrencyPriceUnitViewModel));
}
