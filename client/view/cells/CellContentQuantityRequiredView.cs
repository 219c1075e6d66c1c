using static Brassfold.Cinderlot.ViewModel.UITextHelper;

namespace Brassfold.Cinderlot.View;

/// <summary>Shows how much the player has, in green or red, and how much is required.</summary>
public sealed class CellContentQuantityRequiredView : CellContentComponentView<ICellContentQuantityRequiredViewModel>
{
    private Image strip = null!;
    private TextLabel quantityText = null!;

    protected override IEnumerable<Component> Pieces => [strip];

    protected override void OnInitialize(ICellContentQuantityRequiredViewModel viewModel)
    {
        strip.Owner.SetActive(true);
        BindLocalized(Write, viewModel.IsEnough, viewModel.AvailableResourcesCount);

        void Write()
        {
            string available = NumberFormatter.FormatBriefly(viewModel.AvailableResourcesCount.Value);
            quantityText.Text = available.Color(viewModel.IsEnough.Value ? UIColors.Green : UIColors.Red)
                + $"/{NumberFormatter.FormatBriefly(viewModel.Quantity)}".Color(UIColors.Grey);
        }
    }
}
