using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The second page of the workshop, which lists the recipes of one category.</summary>
public sealed class DrawingsView : ContentView
{
    private readonly List<WorkshopMainscreenDrawingView> rows = [];

    private TextLabel tabNameText = null!;
    private SceneObject availableTogglePanel = null!;
    private ToggleButton availableToggle = null!;
    private TextLabel availableToggleText = null!;
    private ScrollView drawings = null!;
    private TextLabel noDrawingsLabel = null!;
    private WorkshopMainscreenDrawingView drawingTemplate = null!;
    private IDrawingsViewModel viewModel = null!;

    public IReadOnlyList<WorkshopMainscreenDrawingView> Rows => rows;

    protected override float HiddenPosition => 1;

    [Inject]
    public void Initialize(IDrawingsViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindLocalized(() => tabNameText.Text = viewModel.Tab.Value.Localize("workshop_label_tab", Localization), viewModel.Tab);
        BindText(availableToggleText, "workshop_label_showavailable");
        availableToggle.Initialize(viewModel.AvailableToggle);
        availableToggle.Owner.GetOrAdd<AdvancedButton>()
            .Setup(() => viewModel.SetAvailableToggle(!viewModel.AvailableToggle.Value), SoundManager);
        BindWithoutArgument(viewModel.AvailableToggleActive, ShowToggle);
        BindWithoutArgument(viewModel.AvailableToggle, ShowToggle);
        Bind(viewModel.Tab, _ => drawings.VerticalNormalizedPosition = 1);
        BindToChangeCollection(viewModel.Receipts, ShowRecipes);
        BindLocalized(
            () => noDrawingsLabel.Text = Localization.GetText(
                viewModel.Tab.Value == DrawingTypeEnum.Blueprint ? "workshop_no_plans" : "workshop_nothing_to_make"),
            viewModel.Tab);
    }

    private void ShowRecipes(IReadOnlyList<IReceipt> receipts)
    {
        rows.DestroyAll();
        rows.AddRange(receipts.Select(receipt =>
            drawingTemplate.Clone(row => row.Initialize(receipt, () => viewModel.OnReceiptClick(receipt.Key)))));
        noDrawingsLabel.Owner.SetActive(rows.Count == 0);
        ShowToggle();
    }

    /// <summary>
    /// Shows the filter for owned blueprints if the page has this filter and the list is not empty. An active filter is also shown above an
    /// empty list, so that the player can switch it off.
    /// </summary>
    private void ShowToggle() => availableTogglePanel.SetActive(
        viewModel.AvailableToggleActive.Value && (viewModel.AvailableToggle.Value || rows.Count > 0));
}
