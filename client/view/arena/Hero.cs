using Brassfold.Cinderlot.View.HeroCard;
using Brassfold.Cinderlot.ViewModel.HeroCard;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>Shows one hero in the result of an arena fight.</summary>
public sealed class Hero : Behaviour
{
    private Image image = null!;
    private NameView nameView = null!;
    private RarityFrameView rarityFrameView = null!;
    private RarityFrameView footFrameView = null!;
    private RarityLightView rarityLightView = null!;
    private TextLabel powerText = null!;

    public void Initialize(IHeroViewModel hero)
    {
        image.Sprite = Helper.GetHeroSprite(hero.AppearanceKey);
        nameView.Initialize(hero);
        rarityFrameView.Initialize(hero);
        footFrameView.Initialize(hero);
        rarityLightView.Initialize(hero);
        powerText.Text = $"{Helper.GetClassNameIcon(hero.Role)} {Helper.GetPowerText(hero.Power.Value)}";
    }
}
