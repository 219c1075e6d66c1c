using Brassfold.Cinderlot.ViewModel.ItemInfo;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.View.ItemInfo;

/// <summary>A window about one item: its cell, its description, its stats and, for a chest, its best finds.</summary>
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

    /// <summary>From the caption of the finds to the finds, where no button stands beside it.</summary>
    public float CaptionSpacing { get; set; }

    /// <summary>The item on show. It stays while the window closes, so that nothing vanishes before the window does.</summary>
    protected IItemViewModel? Item { get; private set; }

    /// <summary>To be called from the view's injected method.</summary>
    protected void Initialize(IBaseItemInfoWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        VerticalLayout finds = valuableDropHolder.Get<VerticalLayout>()!;
        besideButton = (finds.Padding, finds.Spacing);
        closeAdvancedButton.Setup(viewModel.CloseButtonClick, SoundManager);
        dropInfoAdvancedButton.Setup(viewModel.DropInfoButtonClick, SoundManager);

        Bind(viewModel.DropInfoButtonActive, dropInfoAdvancedButton.ObjectActive);
        Bind(viewModel.ItemStats, OnItemStatsChanged);
        BindLocalized(OnLocalizationLanguageChanged);

        // The finds only ever change together with the item.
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
        valuableDropHolder.Label.Text = Localization.GetText("dropinfo_label_valuable");

        int mods = (Item as IModAmountViewModel)?.ModAmount ?? 0;
        labelPanel.SetActive(mods > 0);
        modAmountText.Text = $"{Localization.GetText("shop_drawningpopup_label_modamount")} {$"x{mods}".Color(Color.White)}";
    }

    protected virtual void OnItemStatsChanged(IItemStatContainer? container)
    {
        if (container?.Stats is { } stats) statsView.BindBaseStats(stats);
        else statsView.UnbindBaseStats();
        statsView.BindStatIntevals(container?.StatIntervals ?? []);

        // A well without rows would be a slit.
        statsView.Owner.SetActive(!statsView.IsEmpty);
        baseStatsLabel.SetActive(!statsView.IsEmpty);
    }

    private void ShowValuableDrop(IReadOnlyList<ICellContentBaseViewModel> drops, bool isBelowButton)
    {
        valuableDropHolder.ResetContent();
        valuableDropHolder.Owner.SetActive(drops.Count > 0);
        valuableDropHolder.SetContent(drops);

        // Its caption stands beside the button with all drops, if there is one.
        VerticalLayout finds = valuableDropHolder.Get<VerticalLayout>()!;
        (finds.Padding, finds.Spacing) = isBelowButton ? besideButton : (default, CaptionSpacing);
        valuableDropList.VerticalNormalizedPosition = 1;
    }
}
