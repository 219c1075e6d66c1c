using Brassfold.Cinderlot.View.ItemInfo;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>The base class of the windows that describe one item or hero of a special offer.</summary>
public abstract class SpecialOfferContentDetailsPopupView<TViewModel, TContent> : DefaultAnimatedView
    where TViewModel : class, ISpecialOfferContentDetailsPopupViewModel<TContent>
    where TContent : class, IOfferContentViewModel
{
    private ButtonInfo closeButton = null!;

    [Inject]
    public void Initialize(TViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindButton(closeButton, "close", viewModel.Close);
        BindLocalized(() =>
        {
            if (viewModel.Content.Value is { } content) Show(content);
        }, viewModel.Content);
        Follow(viewModel);
    }

    protected virtual void Follow(TViewModel viewModel)
    {
    }

    /// <summary>Shows the content. Called again when the language changes.</summary>
    protected abstract void Show(TContent content);
}

/// <summary>The base class of the windows that describe an item of a special offer, with its cell, description and stats.</summary>
public abstract class SpecialOfferItemDetailsBase<TViewModel, TContent> : SpecialOfferContentDetailsPopupView<TViewModel, TContent>
    where TViewModel : class, ISpecialOfferContentDetailsPopupViewModel<TContent>
    where TContent : class, IOfferContentViewModel, ICellContentNameViewModel
{
    private TextLabel nameText = null!;
    private TextLabel descriptionText = null!;
    private CellContentView cellContentViewTemplate = null!;
    private ItemStatsView stats = null!;

    protected abstract string GetDescriptionKey(TContent content);

    protected override void Show(TContent content)
    {
        cellContentViewTemplate.ShowOnly(content);
        stats.Show(content);
        nameText.Text = Localization.GetText(content.NameKey);
        descriptionText.Text = Localization.GetText(GetDescriptionKey(content));
    }
}

/// <summary>Describes a piece of equipment in a special offer.</summary>
public sealed class SpecialOfferEquipmentItemContentDetailsPopupView
    : SpecialOfferItemDetailsBase<ISpecialOfferEquipmentItemContentDetailsPopupViewModel, IEquipmentItemOfferContentViewModel>
{
    protected override string GetDescriptionKey(IEquipmentItemOfferContentViewModel content) => content.DescriptionKey;
}

/// <summary>
/// Describes an item of a special offer, except for equipment. For a chest, it also shows the most valuable contents and a button that
/// lists all contents.
/// </summary>
public sealed class SpecialOfferItemContentDetailsPopupView
    : SpecialOfferItemDetailsBase<ISpecialOfferItemContentDetailsPopupViewModel, IItemOfferContentViewModel>
{
    private AdvancedButton dropInfoButton = null!;
    private CellContentHolderView valuableDropHolder = null!;

    protected override void Follow(ISpecialOfferItemContentDetailsPopupViewModel viewModel)
    {
        dropInfoButton.Setup(viewModel.DropInfoButtonClick, SoundManager);
        BindWithoutArgument(viewModel.ValuableDrop, () => ShowDrops(viewModel));

        // Also update the contents when the window opens, because it still shows the contents of the previous item. If the new item has no
        // contents, ValuableDrop remains null and reports no change.
        BindWithoutArgument(viewModel.IsActive, () => ShowDrops(viewModel));
    }

    protected override string GetDescriptionKey(IItemOfferContentViewModel content) => content.Item.DescriptionKey;

    private void ShowDrops(ISpecialOfferItemContentDetailsPopupViewModel viewModel)
    {
        if (!viewModel.IsActive.Value) return;

        IEnumerable<ICellContentBaseViewModel> drops = viewModel.ValuableDrop.Value ?? [];
        dropInfoButton.ObjectActive(viewModel.DropInfoButtonActive.Value);
        valuableDropHolder.ResetContent();
        valuableDropHolder.SetContent(drops);
        valuableDropHolder.Label.Text = Localization.GetText(valuableDropHolder.CaptionKey);
        valuableDropHolder.Owner.SetActive(drops.Any());
    }
}
