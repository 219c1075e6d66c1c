using Brassfold.Cinderlot.ViewModel.ItemInfo;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.View.ItemInfo;

/// <summary>
/// The window about an item, with its cell, description and stats. For a chest, it also shows the most valuable contents, and for a mod in
/// the warehouse, what the player gets for recycling it.
/// </summary>
public abstract class BaseItemInfoView : DefaultAnimatedView
{
    private CellContentView cellContentViewTemplate = null!;
    private TextLabel nameText = null!;
    private TextLabel descriptionText = null!;
    private AdvancedButton closeAdvancedButton = null!;
    private TextLabel? closeButtonText = null;
    private AdvancedButton dropInfoAdvancedButton = null!;
    private StatsView statsView = null!;
    private CellContentHolderView valuableDropHolder = null!;
    private ScrollView valuableDropList = null!;
    private SceneObject labelPanel = null!;
    private TextLabel modAmountText = null!;
    private SceneObject baseStatsLabel = null!;

    [SetByCode]
    private (Padding Padding, float Spacing) besideButton;

    /// <summary>
    /// The distance between the caption and the valuable contents, in UI units. Used only if no button is beside the caption.
    /// </summary>
    public float CaptionSpacing { get; set; }

    /// <summary>
    /// The item that the window shows. It remains set while the window closes, so that nothing disappears before the window does.
    /// </summary>
    protected IItemViewModel? Item { get; private set; }

    /// <summary>Connects the view with its view-model. Subclasses must call this method from their <c>[Inject]</c> method.</summary>
    protected void Initialize(IBaseItemInfoWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        VerticalLayout contents = valuableDropHolder.Get<VerticalLayout>()!;
        besideButton = (contents.Padding, contents.Spacing);
        closeAdvancedButton.Setup(viewModel.CloseButtonClick, SoundManager);
        dropInfoAdvancedButton.Setup(viewModel.DropInfoButtonClick, SoundManager);

        Bind(viewModel.DropInfoButtonActive, dropInfoAdvancedButton.ObjectActive);
        Bind(viewModel.ItemStats, OnItemStatsChanged);
        BindLocalized(OnLocalizationLanguageChanged);

        // The valuable contents change only together with the item, so they need no binding of their own.
        Bind(viewModel.Item, item =>
        {
            if (item is null) return;

            OnViewModelItemChanged(item);
            ShowValuableDrop(viewModel.ValuableDrop.Value ?? [], isBelowButton: viewModel.DropInfoButtonActive.Value);
        });
    }

    protected virtual void OnViewModelItemChanged(IItemViewModel item)
    {
        Item = item;
        cellContentViewTemplate.ShowOnly(item);
        OnLocalizationLanguageChanged();
    }

    protected virtual void OnLocalizationLanguageChanged()
    {
        if (Item is null) return;

        nameText.Text = Localization.GetText(Item.NameKey);
        descriptionText.Text = Localization.GetText(Item.DescriptionKey);
        closeButtonText?.Text = Localization.GetText("close");

        int mods = (Item as IModAmountViewModel)?.ModAmount ?? 0;
        labelPanel.SetActive(mods > 0);
        modAmountText.Text = $"{Localization.GetText("shop_drawningpopup_label_modamount")} {$"x{mods}".Color(Color.White)}";
    }

    protected virtual void OnItemStatsChanged(IItemStatContainer? container)
    {
        if (container?.Stats is { } stats) statsView.BindBaseStats(stats);
        else statsView.UnbindBaseStats();
        statsView.BindStatIntevals(container?.StatIntervals ?? []);

        // Without rows, only a thin line of the panel would be visible, so hide it.
        statsView.Owner.SetActive(!statsView.IsEmpty);
        baseStatsLabel.SetActive(!statsView.IsEmpty);
    }

    private void ShowValuableDrop(IReadOnlyList<ICellContentBaseViewModel> drops, bool isBelowButton)
    {
        valuableDropHolder.ResetContent();
        valuableDropHolder.Owner.SetActive(drops.Count > 0);
        valuableDropHolder.SetContent(drops);
        valuableDropHolder.Label.Text = Localization.GetText(valuableDropHolder.CaptionKey);

        // If the button that lists all contents is visible, the caption is beside it and needs other distances.
        VerticalLayout contents = valuableDropHolder.Get<VerticalLayout>()!;
        (contents.Padding, contents.Spacing) = isBelowButton ? besideButton : (default, CaptionSpacing);
        valuableDropList.VerticalNormalizedPosition = 1;
    }
}
