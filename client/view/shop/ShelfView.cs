using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>The base class of the shop's pages. A page starts at the top each time the player switches to it.</summary>
public abstract class ShelfView : BaseBindableBehaviour
{
    private ScrollView scroll = null!;

    /// <summary>The tab that opens this page.</summary>
    public ShopTab Tab { get; set; }

    /// <summary>Shows the page while its tab is open. Subclasses must call this method from their <c>[Inject]</c> method.</summary>
    protected void Follow(IShopViewModel shop) => Bind(shop.Tab, tab =>
    {
        Get<Canvas>()!.Enabled = tab == Tab;
        scroll.VerticalNormalizedPosition = 1;
    }, cached: false);
}

/// <summary>The page with offers for coins or gems. When everything is sold, it shows the trader.</summary>
public sealed class GoodsShelfView : ShelfView
{
    private CommonOfferView tileTemplate = null!;
    private SceneObject soldOut = null!;

    [Inject]
    public void Initialize(IShopViewModel shop)
    {
        Follow(shop);
        IReadOnlyModelItemList<ICommonOfferViewModel> offers = Tab == ShopTab.Soft ? shop.SoftCommonOffers : shop.HardCommonOffers;
        BindToChangeCollection(offers, stock => soldOut.SetActive(stock.Count == 0));
        BindViews(offers, offer => tileTemplate.Clone(tile =>
        {
            tile.Initialize(offer);
            tile.OnClick += shop.ShowOfferInfo;
        }));
    }
}

/// <summary>The page with offers of gems for real money.</summary>
public sealed class PacksShelfView : ShelfView
{
    private HardOfferView tileTemplate = null!;
    private HardOfferView quietTemplate = null!;
    private CanvasGroup light = null!;
    private SceneObject noStoreText = null!;

    /// <summary>The opacity of the offers if the game has no store in which players can buy them.</summary>
    public float NotForSale { get; set; } = 1;

    [Inject]
    public void Initialize(IShopViewModel shop)
    {
        Follow(shop);
        light.Alpha = shop.HasStore ? 1 : NotForSale;
        noStoreText.SetActive(!shop.HasStore);
        HardOfferView template = shop.HasStore ? tileTemplate : quietTemplate;
        BindViews(shop.HardOffers, pack => template.Clone(tile =>
        {
            tile.Initialize(pack);
            tile.OnClick += shop.PurchaseOffer;
        }));
    }
}
