namespace Brassfold.Cinderlot.View;

/// <summary>The size of a stack.</summary>
public sealed class CellContentQuantityView : CellContentComponentView<ICellContentQuantityViewModel>
{
    private TextLabel quantityText = null!;

    protected override IEnumerable<Component> Pieces => [quantityText];

    protected override void OnInitialize(ICellContentQuantityViewModel viewModel) =>
        Bind(viewModel.Quantity, count => quantityText.Text = count == 0 && viewModel.IsHideZeroQuantity ? "" : $"x{count}");
}
