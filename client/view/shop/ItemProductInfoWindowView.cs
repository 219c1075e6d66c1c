using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>The window in which the player buys an offer. For some offers, the player also selects the quantity.</summary>
public sealed class ItemProductInfoWindowView : DefaultAnimatedView
{
    private TextLabel nameText = null!;
    private TextLabel descriptionText = null!;
    private CellContentView cellContentViewTemplate = null!;
    private SceneObject modAmountPanel = null!;
    private TextLabel modAmountText = null!;
    private ItemStatsView stats = null!;
    private SceneObject quantityStepperHolder = null!;
    private TextLabel quantityText = null!;
    private ContinuesButton decrementButton = null!;
    private ContinuesButton incrementButton = null!;
    private ButtonInfo closeButton = null!;
    private ButtonInfo buyButton = null!;
    private PriceItemView priceView = null!;

    [SetByCode]
    private IItemProductInfoWindowViewModel viewModel = null!;

    [Inject]
    public void Initialize(IItemProductInfoWindowViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        Bind(viewModel.Offer, ShowOffer);
        BindLocalized(ShowTexts, viewModel.Offer);

        Bind(viewModel.IsQuantityStepperActive, ShowStepper);
        BindWithoutArgument(viewModel.Quantity, ShowQuantity);
        BindWithoutArgument(viewModel.QuantityMax, ShowQuantity);
        Bind(viewModel.IsQuantityStepperDecrementButtonInteractive, can => decrementButton.Interactable = can);
        Bind(viewModel.IsQuantityStepperIncrementButtonInteractive, can => incrementButton.Interactable = can);
        decrementButton.OnPress += viewModel.DecrementQuantity;
        incrementButton.OnPress += viewModel.IncrementQuantity;

        BindButton(closeButton, "close", viewModel.Close);
        BindButton(buyButton, "buy", viewModel.Buy);
        Bind(viewModel.IsBuyButtonInteractive, buyButton.Button.Owner.GetOrAdd<DelayedLock>().SetInteractable);
        priceView.Initialize(viewModel.Price);
    }

    private void ShowOffer(ICommonOfferViewModel? offer)
    {
        if (offer is null) return;

        IOfferContentViewModel content = offer.OfferContent.Single();
        cellContentViewTemplate.ShowOnly(content);
        stats.Show(content);
    }

    private void ShowTexts()
    {
        if (viewModel.Offer.Value is not { } offer) return;

        nameText.Text = Localization.GetText(offer.NameKey);
        descriptionText.Text = Localization.GetText(offer.DescriptionKey);
        int mods = offer.OfferContent.OfType<IModAmountViewModel>().FirstOrDefault()?.ModAmount ?? 0;
        modAmountPanel.SetActive(mods > 0);
        modAmountText.Text = $"{Localization.GetText("shop_drawningpopup_label_modamount")} {$"x{mods}".Color(Color.White)}";
    }

    private void ShowStepper(bool isActive)
    {
        quantityStepperHolder.SetActive(isActive);

        // If the player can select a quantity, only the buy button grows. Otherwise, both buttons are equally wide.
        closeButton.Button.Get<LayoutElement>()!.Grow = isActive ? 0 : 1;
    }

    private void ShowQuantity() => quantityText.Text = $"{viewModel.Quantity.Value}/{viewModel.QuantityMax.Value}";
}
