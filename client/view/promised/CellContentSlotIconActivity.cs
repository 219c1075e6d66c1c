namespace Brassfold.Cinderlot.View;

/// <summary>Shows the icon of an item slot, but not for currencies and resources.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class CellContentSlotIconActivity : CellContentComponentView<ICellContentBaseViewModel>
{
    private SceneObject slotIcon = null!;

    protected override void OnInitialize(ICellContentBaseViewModel viewModel) =>
        slotIcon.SetActive(viewModel is not (ResourcePriceUnitViewModel or CurrencyPriceUnitViewModel));
}
