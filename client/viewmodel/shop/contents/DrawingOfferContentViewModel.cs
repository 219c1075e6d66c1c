/*
 * Wraps the offered design once and takes the cell's icon and name from its product, while rarity,
 * mods and stat ranges come from the model.
 */
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>A design in an offer, with the image and name of its product.</summary>
public sealed class DrawingOfferContentViewModel(IDrawingOfferContent content) : OfferContentViewModel, IDrawingOfferContentViewModel
{
    public Workshop.IReceipt Drawing { get; } = new Workshop.Receipt(content.Drawing);

    public IProduct ProductModel => content.Drawing.Product;

    public override string IconSpritePath => Drawing.Product.IconSpritePath;

    public string NameKey => Drawing.Product.NameKey;

    public RarityEnum Rarity => content.Rarity;

    /// <summary>
    /// A model without stat ranges gives an empty list at creation, not null.
    /// </summary>
    public IReadOnlyList<IStatIntervalBaseViewModel> StatIntervals { get; set; } =
        StatViewModelFactory.Create(content.StatIntervals ?? []);

    public int ModAmount => content.Drawing.ModsAmount;
}
