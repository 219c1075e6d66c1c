using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>A shelf of the shop. It begins at the top each time that it is opened.</summary>
public abstract class ShelfView : BaseBindableBehaviour
{
    private ScrollView scroll = null!;

    /// <summary>The tab that opens it.</summary>
    public ShopTab Tab { get; set; }

    /// <summary>To be called from the view's injected method.</summary>
    protected void Follow(IShopViewModel shop) => Bind(shop.Tab, tab =>
    {
        Get<Canvas>()!.Enabled = tab == Tab;
        scroll.VerticalNormalizedPosition = 1;
    }, cached: false);
}

/// <summary>Goods for the game's own money, or the trader himself when all of them are sold.</summary>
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

/// <summary>Packs of gems for real money.</summary>
public sealed class PacksShelfView : ShelfView
{
    private HardOfferView tileTemplate = null!;
    private HardOfferView quietTemplate = null!;
    private CanvasGroup light = null!;
    private SceneObject noStoreText = null!;

    /// <summary>How brightly the packs shine while nobody can buy them.</summary>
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
