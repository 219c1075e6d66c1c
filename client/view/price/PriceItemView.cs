using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.View;

/// <summary>
/// Shows a price in a single currency or resource in the label on the same object. The price is red while the player cannot pay it.
/// </summary>
[AddedBeside(typeof(TextLabel))]
public sealed class PriceItemView : BaseBindableBehaviour
{
    private IPriceItemViewModel? viewModel;

    /// <summary>Whether the label also shows how much the player has, after a slash.</summary>
    public bool ShowAvailables { get; set; }

    /// <summary>Whether the icon is shown before the amount, as on plates that contain only a price.</summary>
    public bool IconFirst { get; set; }

    public string Prefix { get; set => SetAndRefresh(ref field, value); } = "";

    public string Postfix { get; set => SetAndRefresh(ref field, value); } = "";

    private IWallet Wallet => Stage.Container.Resolve<IWallet>();

    public void Initialize(IPriceItemViewModel viewModel)
    {
        Unbind();
        this.viewModel = viewModel;
        BindWithoutArgument(Localization.Language, Write, invokeOnStart: false);
        BindWithoutArgument(viewModel.Price, Write, invokeOnStart: false);
        BindWithoutArgument(viewModel.CanPayPrice, Write);
        if (!ShowAvailables) return;

        IWallet wallet = Wallet;
        wallet.OnBecameDirty += Write;
        OnUnbind(() => wallet.OnBecameDirty -= Write);
    }

    private void SetAndRefresh(ref string slot, string value)
    {
        slot = value;
        Write();
    }

    private void Write()
    {
        if (viewModel?.Price.Value is { } price)
            Get<TextLabel>()!.Text = Prefix + GetPriceText(price, viewModel.CanPayPrice.Value) + Postfix;
    }

    private string GetPriceText(IPrice price, bool canPay) => price.PriceUnits.Single() switch
    {
        IQuantitativePriceUnit { Amount: 0 } => Localization.GetText("general_free"),
        var unit when ShowAvailables =>
            PriceItemViewExtentions.GenerateFormattedPriceText(unit, canPay, Wallet.GetAvailableResourcesCount(unit)),
        var unit when IconFirst => $"{PriceItemViewExtentions.GetIcon(unit)} {PriceItemViewExtentions.FormatAmount(unit, canPay)}",
        _ => PriceItemViewExtentions.GenerateFormattedPriceText(price, canPay),
    };
}
