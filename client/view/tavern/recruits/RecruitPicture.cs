namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>A recruit before the light of his rarity, with rays behind those whom one does not meet every day.</summary>
public sealed class RecruitPicture : Behaviour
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
