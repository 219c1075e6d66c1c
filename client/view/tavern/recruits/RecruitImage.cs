namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>
/// Shows a recruit in front of a light in the colour of the recruit's rarity. Rare and better recruits also have rays behind them.
/// </summary>
public sealed class RecruitImage : Behaviour
{
    private Image light = null!;
    private Image rays = null!;
    private Image portrait = null!;

    public void Show(string appearanceKey, RarityEnum rarity)
    {
        light.Sprite = Helper.GetCardLightSprite(rarity);
        rays.Enabled = rarity >= RarityEnum.Rare;
        portrait.Sprite = Helper.GetHeroSprite(appearanceKey);
    }
}
