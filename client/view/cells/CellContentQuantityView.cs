namespace Brassfold.Cinderlot.View;

/// <summary>The size of a stack.</summary>
public sealed class CellContentQuantityView : CellContentComponentView<ICellContentQuantityViewModel>
{
    private TextLabel quantityText = null!;

    /// <summary>Leaves a single thing without a number.</summary>
    public bool HidesOne { get; set; }

    protected override IEnumerable<Component> Pieces => [quantityText];

    protected override void OnInitialize(ICellContentQuantityViewModel viewModel) => Bind(viewModel.Quantity, count =>
    {
        bool isHidden = (count == 0 && viewModel.IsHideZeroQuantity) || (count == 1 && HidesOne);
        quantityText.Text = isHidden ? "" : $"x{UITextHelper.NumberFormatter.FormatBriefly(count)}";
    });
}
