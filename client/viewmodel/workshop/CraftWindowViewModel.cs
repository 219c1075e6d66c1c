namespace Brassfold.Cinderlot.ViewModel.Workshop;

public interface ICraftWindowViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<IProduct?> Product { get; }
    IPriceItemViewModel Price { get; }
    IReadOnlyModelItem<bool> IsCraftButtonInteractive { get; }

    void Craft();
    void Close();
}

/// <summary>
/// Base class for view-models of windows in which the player crafts from a recipe. After the window has opened, the recipe is no longer
/// marked as new.
/// </summary>
public abstract class CraftWindowViewModel<TState> : NestedStateMachineViewModel<TState>, ICraftWindowViewModel
{
    private readonly ModelItem<IProduct?> product = new(null);
    private readonly IReadOnlyModelItem<Model.Workshop.IReceipt?> recipe;
    private readonly INewNotificationProvider markers;

    protected CraftWindowViewModel(
        IReadOnlyModelItem<Model.Workshop.IReceipt?> recipe, IReadOnlyNestedStateMachine windows, IPriceItemViewModelFactory prices,
        INewNotificationProvider markers)
        : base(windows)
    {
        this.recipe = recipe;
        this.markers = markers;
        ShownPrice = Own(prices.GetPriceItemViewModel());
        Bind(recipe, shown =>
        {
            if (shown is null) return;

            product.Set(ProductFactory.Create(shown.Product));
            ShownPrice.SetPrice(shown.Price);
        });
    }

    public IReadOnlyModelItem<IProduct?> Product => product;
    public IPriceItemViewModel Price => ShownPrice;
    public abstract IReadOnlyModelItem<bool> IsCraftButtonInteractive { get; }

    protected PriceItemViewModel ShownPrice { get; }

    public abstract void Craft();

    public abstract void Close();

    protected override void Enter()
    {
        if (recipe.Value is { } shown) markers.SetEntityDisplayed(shown);
    }
}
