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
    /// The item in the offer, or null if the offer contains something else. The offer has the name and the description of this item.
    /// </summary>
    private IItemViewModel? Item => (OfferContent[0] as IItemOfferContentViewModel)?.Item;

    private Workshop.IProduct? Design => (OfferContent[0] as IDrawingOfferContentViewModel)?.Drawing.Product;

    private void LockContent()
    {
        bool isLocked = Requirements.Any(requirement => !requirement.Match.Value);
        foreach (OfferContentViewModel content in OfferContent) content.IsBlocked.Set(isLocked);
    }
}
