using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>An offer of gems for real money. On the first purchase, the player gets twice the number of gems.</summary>
public sealed class HardOfferView : BaseBindableBehaviour
{
    private AdvancedButton button = null!;
    private Image icon = null!;
    private TextLabel amountText = null!;
    private TextLabel plainAmountText = null!;
    private TextLabel doubleAmountText = null!;
    private SceneObject normalObj = null!;
    private SceneObject doubleObj = null!;
    private TextPriceView textPriceView = null!;
    private SceneObject discountHolder = null!;
    private TextLabel discountText = null!;
    private SceneObject processingFader = null!;

    /// <summary>Raised with the id of the offer when the player clicks it.</summary>
    public event Action<ulong>? OnClick;

    public void Initialize(IHardOfferViewModel pack)
    {
        var gems = (IHardOfferContentViewModel)pack.OfferContent.Single();
        icon.Sprite = Helper.GetSprite(gems.IconSpritePath);
        BindLocalized(() =>
        {
            amountText.Text = plainAmountText.Text = UITextHelper.NumberFormatter.FormatInFull(gems.Amount);
            doubleAmountText.Text = UITextHelper.NumberFormatter.FormatInFull(2 * gems.Amount);
        });
        textPriceView.Initialize(pack.Price);
        discountText.Text = $"{pack.Price.Discount?.Value:-0%}";
        button.Setup(() => OnClick?.Invoke(pack.Id), SoundManager);

        Bind(pack.IsPurchaseInProgress, processingFader.SetActive);
        Bind(pack.IsInteractive, button.Owner.GetOrAdd<DelayedLock>().SetInteractable);
        Bind(pack.IsDouble, isDouble =>
        {
            doubleObj.SetActive(isDouble);
            normalObj.SetActive(!isDouble);
            discountHolder.SetActive(pack.Price.Discount is not null && !isDouble);
        });
    }
}
