using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>Lists the locations to which the player can drive, and placeholders for those not found yet.</summary>
public sealed class LocationsView : DefaultAnimatedView
{
    private const float Gap = 12;

    private readonly ReusedViews<RectTransform> unexplored = new();

    private TextLabel titleText = null!;
    private TextLabel expeditionFuelText = null!;
    private AvailableLocationButton availableLocation = null!;
    private RectTransform unexploredLocation = null!;
    private TextLabel moreToComeText = null!;
    private ButtonInfo backButtonInfo = null!;

    private ILocationsViewModel locations = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(ILocationsViewModel viewModel)
    {
        base.Initialize(viewModel);
        locations = viewModel;
        BindText(titleText, "expedition_dest_label_main");
        BindButton(backButtonInfo, "back", viewModel.BackButton);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Bind(locations.CurrentExpeditionFuelCount, fuel =>
            expeditionFuelText.Text = Helper.GetFormattedCurrencyText(ResourceEnum.Fuel, fuel));
        BindViews(locations.AvailableLocations, location => availableLocation.Clone(button => button.Initialize(location)));
        BindToChangeCollection(locations.AvailableLocations, UpdateUnexploredLocations);
        // When the window opens for the first time, it has no buttons yet, so scroll again when the list has been filled.
        BindToChangeCollection(locations.AvailableLocations, _ => ShowQuestLocation());
    }

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        ShowQuestLocation();
    }

    private void UpdateUnexploredLocations(IReadOnlyList<ILocationInfoViewModel> known)
    {
        int left = locations.LocationsCount - known.Count;
        unexplored.Free();
        for (int i = 0; i < left; i++) unexplored.Take(unexploredLocation);

        // If no unexplored location is left, hide the block for them. Otherwise, the column would still have a gap for it.
        unexploredLocation.Parent!.Owner.SetActive(left > 0);
        moreToComeText.Owner.SetActive(left > 0);
    }

    /// <summary>
    /// Scrolls to the location of the followed quest, which may be far down in a long list. Keeps a gap between its card and the buttons
    /// below.
    /// </summary>
    private void ShowQuestLocation()
    {
        AvailableLocationButton? questButton =
            GetAllInChildren<AvailableLocationButton>().FirstOrDefault(button => button.LocationKey == locations.QuestLocation);
        questButton?.GetInParents<ScrollView>()?.Reveal(questButton.RectTransform, questButton.RectTransform.Rect.Grown(new(0, Gap)));
    }
}
