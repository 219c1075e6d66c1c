namespace Brassfold.Cinderlot.View.Avanpost;

/// <summary>Shows the stripes and the banner of a faction on a card.</summary>
public sealed class FactionClothView : Behaviour
{
    private Image stripes = null!;
    private Image banner = null!;

    public void Show(string faction)
    {
        stripes.Sprite = Helper.GetSprite($"outpost/stripes/{faction}");
        banner.Sprite = Helper.GetSprite($"Textures/FactionBanners/{faction}");
    }
}
