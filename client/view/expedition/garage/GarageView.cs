using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>Lists the player's cars and offers another one. Cars that the player can unload are at the top.</summary>
public sealed class GarageView : DefaultAnimatedView
{
    private static readonly CarState[] Order = [CarState.WaitForUnload, CarState.Free, CarState.Pushing, CarState.OnMission];

    private TextLabel titleText = null!;
    private TextLabel statsText = null!;
    private ScrollView scroll = null!;
    private CarItemView carItem = null!;
    private BuyNewCarItem buyNewCarItem = null!;
    private ButtonInfo backButtonInfo = null!;

    private IGarageViewModel garage = null!;
    private IReadOnlyDictionary<ICarViewModel, CarItemView> carItems = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IGarageViewModel viewModel)
    {
        base.Initialize(viewModel);
        garage = viewModel;
        BindText(titleText, "expedition_garage_label_main");
        BindText(statsText, "expedition_garage_label_stats");
        BindButton(backButtonInfo, "general_button_back", viewModel.Back);
    }

    protected override void OnStarted()
    {
        base.OnStarted();

        // Not cached, because the cards must notify the model of returning cars even while the garage is closed.
        carItems = BindViews(garage.AllCars, car => carItem.Clone(card => card.StartUp(car, OrderCarViews)), cached: false);
        OrderCarViews();
        BindToAddItem(garage.AllCars, _ => OrderCarViews(), takeCurrentItems: false, cached: false);
    }

    /// <summary>
    /// Scrolls to the top, where the cars to unload are. The list may still be at its end, where the player has bought a car.
    /// </summary>
    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        scroll.VerticalNormalizedPosition = 1;
    }

    private void OrderCarViews()
    {
        foreach ((_, CarItemView card) in carItems.OrderBy(entry => Order.IndexOf(entry.Key.State.Value)).ThenBy(entry => entry.Key.Index))
            card.Transform.MoveLast();
        buyNewCarItem.Transform.MoveLast();
    }
}
