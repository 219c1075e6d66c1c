using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>Describes a hero in a special offer. Such a hero has no name yet, and ranges instead of exact stats.</summary>
public sealed class SpecialOfferCharacterContentDetailsPopupView
    : SpecialOfferContentDetailsPopupView<ISpecialOfferCharacterContentDetailsPopupViewModel, ICharacterOfferContentViewModel>
{
    private static readonly StatType[] Listed =
        [StatType.Strength, StatType.Dexterity, StatType.Technic, StatType.Speed, StatType.Endurance];

    private TextLabel classText = null!;
    private TextLabel powerText = null!;
    private Image light = null!;
    private Image frame = null!;
    private FigureRenderer figure = null!;
    private Image rays = null!;
    private StatsView statsView = null!;

    protected override void Show(ICharacterOfferContentViewModel hero)
    {
        classText.Text = $"{Helper.GetClassNameIcon(hero.Role)}{Localization.GetText(hero.NameKey)}";
        string power = $"{(int)hero.PowerMin}-{(int)hero.PowerMax}".Color(UIColors.YGreen);
        powerText.Text = $"{Helper.GetTextSprite("power")} {Localization.GetText("tavern_equipmentselect_label_power")}: {power}";
        light.Sprite = Helper.GetCardLightSprite(hero.Rarity);
        frame.Sprite = Helper.GetCardFrameSprite(hero.Rarity);
        rays.Color = Helper.GetRarityColor(hero.Rarity).WithAlpha(rays.Color.A);
        figure.Figure = Stage.Resources.Load<Figure>($"figures/{hero.AppearanceKey}");
        statsView.BindStatIntevals(hero.Stats.Where(range => Listed.Contains(range.Type)));
    }
}
