namespace Brassfold.Cinderlot.View;

/// <summary>Shows how long the player has held the cell. A translucent layer fills the cell clockwise, like a pie chart.</summary>
public sealed class CellContentImageFillAmountView : CellContentComponentView<ICellContentImageFillAmountViewModel>
{
    private Image image = null!;
    private ICellContentImageFillAmountViewModel? content;

    protected override IEnumerable<Component> Pieces => [image];

    protected override void OnInitialize(ICellContentImageFillAmountViewModel viewModel) => content = viewModel;

    protected override void OnFrame() => image.FillAmount = content?.FillAmountValue ?? 0;
}
