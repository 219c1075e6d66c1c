using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The base class of the windows for crafting items and car upgrades. It shows the product, the price and the button.</summary>
public abstract class CraftWindowView : DefaultAnimatedView
{
    private TextLabel windowTitleText = null!;
    private ProductView productView = null!;
    private TextLabel resourceRequiredText = null!;
    private MultipleItemsPriceBlockView priceView = null!;
    private SceneObject scrapHint = null!;
    private ButtonInfo craftButtonInfo = null!;
    private AdvancedButton closeButton = null!;

    /// <summary>Connects the view with its view-model. Subclasses must call this method from their <c>[Inject]</c> method.</summary>
    protected void Initialize(ICraftWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        productView.Initialize(viewModel.Product);
        priceView.Initialize(viewModel.Price);
        Bind(viewModel.Price.LacksScrap, scrapHint.SetActive);
        BindText(windowTitleText, "workshop_itemcraft_label");
        BindText(resourceRequiredText, "workshop_itemcraft_label_resources");
        BindCraft(craftButtonInfo, "workshop_itemcraft_craft_x1", viewModel.Craft, viewModel.IsCraftButtonInteractive, viewModel.Price);
        closeButton.Setup(viewModel.Close, SoundManager);
    }

    /// <summary>Sets up a button for crafting. If the player cannot pay, a click on the disabled button shows a message.</summary>
    protected void BindCraft(
        ButtonInfo button, string textKey, Action craft, IReadOnlyModelItem<bool> isInteractive, IPriceItemViewModel price)
    {
        BindButton(button, textKey, craft, craft);
        BindWithoutArgument(isInteractive, Unlock);
        BindWithoutArgument(price.CanPayPrice, Unlock);

        void Unlock() => button.SetInteractable(isInteractive.Value && price.CanPayPrice.Value);
    }
}
