using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

public interface ICommonOfferViewModel : IOfferViewModel
{
    string Key { get; }

    /// <summary>How many are left. Nobody is told of a change.</summary>
    int Quantity { get; }

    bool IsRepurchasable { get; }
    IReadOnlyList<IOfferRequirementViewModel> Requirements { get; }
}

/// <summary>An offer for the game's own money, which takes taps while its dealer sells.</summary>
public sealed class CommonOfferViewModel(ICommonOffer commonOfferModel, IReadOnlyModelItem<bool> interactive)
    : OfferViewModel(commonOfferModel), ICommonOfferViewModel
{
    public string Key => commonOfferModel.Key;

    public int Quantity => commonOfferModel.Quantity;

    public bool IsRepurchasable => commonOfferModel.IsRepurchasable;

    public IReadOnlyList<IOfferRequirementViewModel> Requirements { get; } =
        [.. commonOfferModel.Requirements.Select(OfferRequirementViewModelFactory.Create)];

    public override IReadOnlyModelItem<bool> IsInteractive => interactive;
}
