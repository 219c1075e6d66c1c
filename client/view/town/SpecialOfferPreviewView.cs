using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.View.Timer;
using Brassfold.Cinderlot.ViewModel.Shop;
using Brassfold.Common.Model.Assets;

namespace Brassfold.Cinderlot.View.Mainscreen;

/// <summary>Shows a special offer and its remaining time.</summary>
public class SpecialOfferPreviewView : BaseBindableBehaviour
{
    private const string MiniArt = "Textures/Shop/SpecialOffer/Mini/ui_shop_specialoffer_mini_";
    private const string MidArt = "Textures/Shop/SpecialOffer/Mid/ui_shop_specialoffer_mid_";

    private TextLabel titleText = null!;
    private Image titleGlowImage = null!;
    private Image[] lights = [];
    private Image image = null!;
    private TextTimerView textTimerView = null!;
    private AdvancedButton button = null!;
    private SceneObject analyzerPanel = null!;

    /// <summary>Where the player has opened the offer. The client reports this to the analytics service.</summary>
    protected virtual OfferShowEnum Source => OfferShowEnum.small_label;

    protected AdvancedButton Button => button;

    public virtual void Initialize(ISpecialOfferViewModel offer, IShowSpecialOfferPopupViewModel opener)
    {
        image.Sprite = ResourceLoader.Load<Sprite>(MiniArt + offer.MidArtKey, throwResourceNotFoundError: false)
            ?? ResourceLoader.Load<Sprite>(MidArt + offer.MidArtKey);
        analyzerPanel.SetActive(OfferHelper.IsAnalyzer(offer.MidArtKey));
        titleGlowImage.Color = OfferHelper.GetOfferGlowColor(offer.LargeArtKey);
        foreach (Image light in lights) light.Color = OfferHelper.GetOfferLightColor(offer.LargeArtKey).WithAlpha(light.Color.A);
        titleText.Color = OfferHelper.GetOfferTitleTextColors(offer.LargeArtKey);
        BindText(titleText, $"{offer.Key}_name");

        button.Setup(() => opener.ShowSpecialOfferPopup(offer, Source), SoundManager);
        Bind(offer.EndTimer, timer =>
        {
            if (timer is not null) textTimerView.Initialize(timer);
        });
    }
}
