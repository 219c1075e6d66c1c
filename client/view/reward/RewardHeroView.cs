using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>The card of a hero whom the player got as a reward.</summary>
public sealed class RewardHeroView : BaseBindableBehaviour
{
    private Image back = null!;
    private Image frame = null!;
    private Image footFrame = null!;
    private Image face = null!;
    private TextLabel nameText = null!;
    private TextLabel classText = null!;
    private TextLabel powerText = null!;

    public void Initialize(IHero hero)
    {
        back.Sprite = Helper.GetCardLightSprite(hero.Rarity);
        frame.Sprite = footFrame.Sprite = Helper.GetCardFrameSprite(hero.Rarity);
        face.Sprite = Helper.GetHeroSprite(hero.AppearanceKey);
        powerText.Text = Helper.GetTextSprite("power") + UITextHelper.NumberFormatter.Format((float)hero.Power.Value);
        nameText.Text = HeroNames.Show(hero.Name, Localization);
        BindText(classText, hero.ClassNameLocaleKey);
    }
}
