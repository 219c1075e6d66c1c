using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>Lists the places to which the car can go, and leaves room for those that nobody has found yet.</summary>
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
        BindViews(locations.AvailableLocations, location => availableLocation.Clone(place => place.Initialize(location)));
        BindToChangeCollection(locations.AvailableLocations, UpdateUnexploredLocations);
        BindToChangeCollection(locations.AvailableLocations, _ => ShowQuestLocation()); // the first opening comes before the list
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

        // An empty block would leave its gap in the column.
        unexploredLocation.Parent!.Owner.SetActive(left > 0);
        moreToComeText.Owner.SetActive(left > 0);
    }

    /// <summary>
    /// The list has grown long by the time that quests lead to its end. The card keeps its distance from the buttons below.
    /// </summary>
    private void ShowQuestLocation()
    {
        AvailableLocationButton? wanted =
            GetAllInChildren<AvailableLocationButton>().FirstOrDefault(place => place.Place == locations.QuestLocation);
        wanted?.GetInParents<ScrollView>()?.Reveal(wanted.RectTransform, wanted.RectTransform.Rect.Grown(new(0, Gap)));
    }
}
