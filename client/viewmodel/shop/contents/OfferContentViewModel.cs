using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>Base class for the contents of offers and rewards. The screen defines what happens when the player clicks the cell.</summary>
public abstract class OfferContentViewModel : IOfferContentViewModel, ICellContentBlockViewModel
{
    public Action? OnClickAction { get; set; }

    /// <summary>Whether the cell shows a lock, because the player does not meet the requirements of the offer.</summary>
    public ModelItem<bool> IsBlocked { get; } = new(false);

    IReadOnlyModelItem<bool> ICellContentBlockViewModel.IsBlocked => IsBlocked;

    public abstract string IconSpritePath { get; }

    public void OnClick() => OnClickAction?.Invoke();
}

/// <summary>Creates the view-model that matches the type of an offer's content.</summary>
public static class OfferContentViewModelFactory
{
    public static OfferContentViewModel Create(IOfferContent offerContent) => offerContent switch
    {
        IServiceOfferContent service => new ServiceOfferContentViewModel(service),
        IResourceOfferContent resource => new ResourceOfferContentViewModel(resource),
        IDrawingOfferContent drawing => new DrawingOfferContentViewModel(drawing),
        IItemOfferContent item => new ItemOfferContentViewModel(item.Item, item.Rarity),
        IEquipmentItemOfferContent equipment => new EquipmentItemOfferContentViewModel(equipment),
        IHardOfferContent pack => new HardOfferContentViewModel(pack),
        ICurrencyOfferContent money => new CurrencyOfferContentViewModel(money),
        ICharacterOfferContent hero => new CharacterOfferContentViewModel(hero),
        IBlueprintOfferContent blueprint => new BlueprintItemOfferContentViewModel(blueprint),
        _ => throw new NotSupportedException(
            $"Type {offerContent.GetType().Name} is not supported in OfferContentViewModelFactory.Create()"),
    };
}
