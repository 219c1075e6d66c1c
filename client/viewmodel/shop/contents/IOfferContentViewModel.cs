/*
 * Defines what a cell can show for the different kinds of offer content. The interfaces add to
 * IOfferContentViewModel what their kind has, such as rarity, quantity or name, so that code can
 * test for a kind by type. OfferContentViewModelFactory creates the classes behind them, and
 * SpecialOfferPopupViewModel picks the details window by these interfaces.
 */
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>An item, resource or other content of an offer or a reward, shown in a cell.</summary>
public interface IOfferContentViewModel : ICellContentIconViewModel, ICellContentClickHandlerViewModel
{
    /// <summary>
    /// Null means that a click does nothing. SpecialOfferPopupViewModel sets it for the shown offer
    /// and resets it to null when the offer changes.
    /// </summary>
    Action? OnClickAction { get; set; }
}

public interface IServiceOfferContentViewModel : IOfferContentViewModel, ICellContentRarityViewModel
{
    string ServiceKey { get; }
}

public interface IResourceOfferContentViewModel
    : IOfferContentViewModel, ICellContentRarityViewModel, ICellContentQuantityViewModel, ICellContentNameViewModel
{
    ResourceEnum ResourceType { get; }
}

public interface ICurrencyOfferContentViewModel
    : IOfferContentViewModel, ICellContentRarityViewModel, ICellContentQuantityViewModel, ICellContentNameViewModel;

public interface IHardOfferContentViewModel : IOfferContentViewModel
{
    int Amount { get; }
}

public interface IItemOfferContentViewModel
    : IOfferContentViewModel, ICellContentRarityViewModel, ICellContentQuantityViewModel, ICellContentNameViewModel
{
    IItemViewModel Item { get; }
}

/// <summary>
/// Also an IItemOfferContentViewModel, so a switch that must treat blueprints apart has to test
/// this type first.
/// </summary>
public interface IBlueprintItemOfferContentViewModel
    : IItemOfferContentViewModel, ICellContentBlueprintViewModel, IStatIntervalViewModelsProvider, IModAmountViewModel;

/// <summary>
/// Not an IItemOfferContentViewModel, though it shows a product: code that looks for items must
/// test for designs separately, as CommonOfferViewModel does.
/// </summary>
public interface IDrawingOfferContentViewModel : IOfferContentViewModel, ICellContentRarityViewModel, ICellContentNameViewModel,
    ICellContentDrawingViewModel, IStatIntervalViewModelsProvider, IModAmountViewModel
{
    Workshop.IReceipt Drawing { get; }
}

public interface IEquipmentItemOfferContentViewModel : IOfferContentViewModel, ICellContentRarityViewModel, ICellContentNameViewModel,
    ICellContentDescriptionViewModel, IStatIntervalViewModelsProvider;

public interface ICharacterOfferContentViewModel : IOfferContentViewModel, ICellContentRarityViewModel, ICellContentNameViewModel
{
    string ClassKey { get; }
    string AppearanceKey { get; }
    CharacterRoleEnum Role { get; }
    decimal PowerMin { get; }
    decimal PowerMax { get; }
    IReadOnlyList<IStatIntervalViewModel> Stats { get; }
}
