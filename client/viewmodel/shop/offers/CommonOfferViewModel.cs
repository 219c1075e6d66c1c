using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.Shop;

public interface ICommonOfferViewModel : IOfferViewModel
{
    string Key { get; }
    string NameKey { get; }
    string DescriptionKey { get; }

    /// <summary>The quantity that the player can still buy.</summary>
    IReadOnlyModelItem<int> Quantity { get; }

    bool IsRepurchasable { get; }
    IReadOnlyList<IOfferRequirementViewModel> Requirements { get; }
}

/// <summary>
/// View-model of an offer that costs the game's own currencies, not real money. It is interactive while the shop accepts purchases.
/// </summary>
public sealed class CommonOfferViewModel : OfferViewModel, ICommonOfferViewModel
{
    private readonly ICommonOffer commonOfferModel;

    public CommonOfferViewModel(ICommonOffer commonOfferModel, IReadOnlyModelItem<bool> interactive) : base(commonOfferModel)
    {
        this.commonOfferModel = commonOfferModel;
        IsInteractive = interactive;
        if (IsRepurchasable && OfferContent is [ItemOfferContentViewModel item]) item.Quantity = Quantity;

        Requirements = [.. commonOfferModel.Requirements.Select(OfferRequirementViewModelFactory.Create)];
        foreach (IOfferRequirementViewModel requirement in Requirements) BindWithoutArgument(requirement.Match, LockContent);
    }

    public string Key => commonOfferModel.Key;

    public string NameKey => Item?.NameKey ?? Design?.NameKey ?? Helper.GetItemNameKey(Key);

    public string DescriptionKey => Item?.DescriptionKey ?? Helper.GetItemDescriptionKey(Design?.CategoryKey ?? Key);

    public IReadOnlyModelItem<int> Quantity => commonOfferModel.Quantity;

    public bool IsRepurchasable => commonOfferModel.IsRepurchasable;

    public IReadOnlyList<IOfferRequirementViewModel> Requirements { get; }

    public override IReadOnlyModelItem<bool> IsInteractive { get; }

    /// <summary>
    /// The item in the offer, if there is one. The offer then has the name of the item. A design has the name of its product, and all other
    /// offers have their own names.
    /// </summary>
    private IItemViewModel? Item => (OfferContent[0] as IItemOfferContentViewModel)?.Item;

    private Workshop.IProduct? Design => (OfferContent[0] as IDrawingOfferContentViewModel)?.Drawing.Product;

    private void LockContent()
    {
        bool isLocked = Requirements.Any(requirement => !requirement.Match.Value);
        foreach (OfferContentViewModel content in OfferContent) content.IsBlocked.Set(isLocked);
    }
}
