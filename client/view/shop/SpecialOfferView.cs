using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.View.Mainscreen;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>A special offer in the shop, which also shows its contents and price.</summary>
public sealed class SpecialOfferView : SpecialOfferPreviewView
{
    private const int MaxLargeCells = 3;
    private const float SmallCell = 60;

    private CellContentView cellTemplate = null!;
    private TextPriceView textPriceView = null!;
    private SceneObject discountPanel = null!;
    private TextLabel discountText = null!;

    protected override OfferShowEnum Source => OfferShowEnum.shop_wall;

    public override void Initialize(ISpecialOfferViewModel offer, IShowSpecialOfferPopupViewModel opener)
    {
        base.Initialize(offer, opener);
        Bind(offer.IsInteractive, Button.Owner.GetOrAdd<DelayedLock>().SetInteractable);
        textPriceView.Initialize(offer.Price);
        discountPanel.SetActive(offer.Price.Discount is not null);
        discountText.Text = $"{offer.Price.Discount?.Value:-0%}";

        if (OfferHelper.IsAnalyzer(offer.MidArtKey)) return;

        foreach (IOfferContentViewModel content in offer.OfferContent)
        {
            CellContentView cell = cellTemplate.Show(content);
            if (offer.OfferContent.Count > MaxLargeCells) cell.Get<RectTransform>()!.SizeDelta = new(SmallCell);
        }
    }
}
