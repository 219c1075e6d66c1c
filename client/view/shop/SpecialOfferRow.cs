using Brassfold.Cinderlot.View.Mainscreen;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>Shows a tile for each special offer on a screen. The key of the offer identifies its tile.</summary>
public sealed class SpecialOfferRow : BaseBindableBehaviour
{
    private readonly Dictionary<string, SpecialOfferPreviewView> tiles = [];

    private SpecialOfferPreviewView tileTemplate = null!;

    public void Initialize(IShowSpecialOfferPopupViewModel viewModel)
    {
        BindItems(viewModel.SpecialOffers, Add, Remove);

        void Add(ISpecialOfferViewModel offer)
        {
            if (tiles.ContainsKey(offer.Key)) return;

            SpecialOfferPreviewView tile = tiles[offer.Key] = tileTemplate.Clone();
            tile.Initialize(offer, viewModel);
        }

        void Remove(ISpecialOfferViewModel offer)
        {
            if (tiles.Remove(offer.Key, out SpecialOfferPreviewView? tile)) tile.Owner.Destroy();
        }
    }
}
