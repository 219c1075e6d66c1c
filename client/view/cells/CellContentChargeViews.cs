using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.View;

/// <summary>Shows a button that uses a charge for the battle analyzer or, if the player has none, a button that buys one.</summary>
public sealed class CellContentChargeItemClickView : CellContentComponentView<ICellContentChargeItemClickViewModel>
{
    private ButtonInfo useButton = null!;
    private ButtonInfo buyButton = null!;
    private TextPriceView priceText = null!;

    protected override void OnInitialize(ICellContentChargeItemClickViewModel viewModel)
    {
        BindButton(useButton, "general_use", viewModel.OnClickUse);
        BindButton(buyButton, "general_buy", viewModel.OnClickBuy);
        priceText.Initialize(new TextPriceViewModel(Price.InHardCurrency(viewModel.BuyoutCost)));
        Bind(viewModel.IsActive, isActive => useButton.Interactable = buyButton.Interactable = isActive);
        Bind(viewModel.ItemExist, exists =>
        {
            useButton.ObjectActive(exists);
            buyButton.ObjectActive(!exists);
        });
    }
}

/// <summary>Shows how much time a charge adds to the battle analyzer.</summary>
public sealed class CellContentChargeTimeView : CellContentComponentView<ICellContentChargeTimeViewModel>
{
    private TextLabel timeText = null!;

    protected override void OnInitialize(ICellContentChargeTimeViewModel viewModel)
    {
        BindWithoutArgument(Localization.Language, Write);

        void Write()
        {
            var charge = TimeSpan.FromMinutes(viewModel.Time);
            timeText.Text = "+" + Helper.GetTimeText(Helper.GetTimeSymbols(Localization), charge, trimSecondValueIfZero: true);
        }
    }
}
