using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>A content's cell. The screen that shows it says what a tap does.</summary>
public abstract class OfferContentViewModel : IOfferContentViewModel, ICellContentBlockViewModel
{
    public Action? OnClickAction { get; set; }

    /// <summary>Whether the offer asks for something that the player has not reached.</summary>
    public ModelItem<bool> IsBlocked { get; } = new(false);

    IReadOnlyModelItem<bool> ICellContentBlockViewModel.IsBlocked => IsBlocked;

    public abstract string IconSpritePath { get; }

    public void OnClick() => OnClickAction?.Invoke();
}

/// <summary>Picks the view-model for a content by its kind.</summary>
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
