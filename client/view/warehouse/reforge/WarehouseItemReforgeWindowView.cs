using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>Shows the possible stats of an item after reforging, and the selected nanites.</summary>
public sealed class WarehouseItemReforgeWindowView : DefaultAnimatedView
{
    private readonly List<Component> shown = [];

    private TextLabel nameText = null!;
    private AdvancedButton closeButton = null!;
    private CellContentView itemView = null!;
    private CellContentView naniteView = null!;
    private AdvancedButton selectNaniteButton = null!;
    private TextLabel naniteText = null!;
    private TextLabel propertiesText = null!;
    private ButtonInfo statsButtonInfo = null!;
    private SceneObject statsContent = null!;
    private ReforgeIntervalView statsItemTemplate = null!;
    private SceneObject affixesContent = null!;
    private AffixGroupView affixGroupTemplate = null!;
    private MultipleItemsPriceBlockView priceView = null!;
    private ButtonInfo reforgeButtonInfo = null!;
    private IWarehouseItemReforgeWindowViewModel viewModel = null!;
    private bool showsSources;

    [Inject]
    public void Initialize(IWarehouseItemReforgeWindowViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(nameText, "reforge_win_label");
        BindButton(reforgeButtonInfo, "reforge_action_button", viewModel.ReforgeButtonClick, viewModel.ReforgeButtonDisabledClick);
        closeButton.Setup(viewModel.CloseButtonClick, SoundManager);
        selectNaniteButton.Setup(viewModel.OpenNaniteSelector, SoundManager);
        statsButtonInfo.Setup(() => ShowSources(!showsSources), SoundManager);
        priceView.Initialize(viewModel.ReforgePrice);
        Bind(viewModel.IsCanPayPrice, reforgeButtonInfo.SetInteractable);
        BindWithoutArgument(viewModel.IsCanPayPrice, ShowNaniteText);
        BindLocalized(ShowContent);
        viewModel.OnItemUpdate += ShowContent;
        OnUnbind(() => viewModel.OnItemUpdate -= ShowContent);
    }

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        ShowSources(false);
    }

    /// <summary>Shows whether nanites are selected. If the last reforging has used them up, the text says so.</summary>
    private void ShowNaniteText() => naniteText.Text = viewModel.SelectedNanite switch
    {
        null => Localization.GetText("reforge_nanite_select"),
        { Quantity.Value: 0 } => Localization.GetText("reforge_nanite_used_up").Color(UIColors.Red),
        _ => Localization.GetText("reforge_nanite_change"),
    };

    private void ShowSources(bool value)
    {
        showsSources = value;
        statsContent.SetActive(!value);
        affixesContent.SetActive(value);
        propertiesText.Text = Localization.GetText(value ? "reforge_affixlist_label" : "reforge_equip_stats_label");
        statsButtonInfo.SetText(Localization.GetText(value ? "reforge_equipinfo_button_stats" : "reforge_equipinfo_button_sources"));
    }

    private void ShowContent()
    {
        shown.DestroyAll();
        if (viewModel.SelectedItem is not { } item) return;

        shown.Add(itemView.Show(item));
        selectNaniteButton.ObjectActive(viewModel.SelectedNanite is null);
        if (viewModel.SelectedNanite is { } nanite) shown.Add(naniteView.Show(nanite));
        ShowNaniteText();

        IStatViewModel[] now = [.. item.StatContainerViewModel.Stats.OfType<IStatViewModel>()];
        shown.AddRange(viewModel.ItemStatsIntervals.Select(interval =>
            statsItemTemplate.Show(interval, Array.Find(now, stat => stat.Type == interval.StatInterval.Type))));
        shown.AddRange(viewModel.ItemAffixIntervals
            .GroupBy(interval => interval.Affix.Source)
            .OrderBy(source => source.Key, StringComparer.Ordinal)
            .Select(source => affixGroupTemplate.Show(source.Key, source)));
        ShowSources(showsSources);
    }
}
