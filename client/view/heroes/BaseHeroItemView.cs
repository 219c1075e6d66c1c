using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.View;

/// <summary>A hero as a row of a list, with portrait, name, class, level, power and stars.</summary>
public class BaseHeroItemView : BaseBindableBehaviour
{
    private Image icon = null!;
    private Image rarityLight = null!;
    private Image rarityFrame = null!;
    private TextLabel rarityLetter = null!;
    private TextLabel heroName = null!;
    private TextLabel heroClass = null!;
    private TextLabel heroLevel = null!;
    private TextLabel heroPower = null!;

    [SetByCode]
    public IHero CurrentHero { get; private set; } = null!;

    /// <summary>Shows a hero. Can be called again to reuse the row for another hero.</summary>
    public virtual void DefaultSetup(IHero hero)
    {
        Unbind();
        CurrentHero = hero;
        icon.Sprite = Helper.GetSprite(hero.LichIconPath);
        rarityLight.Sprite = Helper.GetCardLightSprite(hero.Rarity);
        rarityFrame.Sprite = Helper.GetCardFrameSprite(hero.Rarity);
        rarityLetter.Text = Helper.GetBigLetterOfRarity(hero.Rarity);

        BindWithoutArgument(Localization.Language, OnLocalizationLanguageChanged);
        BindLocalized(() => heroName.Text = HeroNames.Show(hero.Name, Localization));
        BindLocalized(UpdateHeroInfo, hero.Level, hero.MasterLevel, hero.Power);
    }

    public void UpdateHeroInfo()
    {
        heroClass.Text = Helper.GetRoleClassNameIcon(CurrentHero.Role.Value, CurrentHero.ClassNameLocaleKey, Localization);
        heroLevel.Text = $"{Localization.GetText("lvl")} {$"{CurrentHero.LevelWithoutMasterLevelClasses.Value}".Color(Color.White)}";
        heroPower.Text = $"{Helper.GetPowerText(CurrentHero.Power.Value)} {Helper.GetMasterClassView(CurrentHero.MasterLevel.Value)}";
    }

    protected virtual void OnLocalizationLanguageChanged() => UpdateHeroInfo();

    /// <summary>Shows the portrait of a busy hero in grey.</summary>
    protected void SetBusy(bool isBusy) => icon.Material = isBusy ? Stage.Resources.Load<Material>("material/grey") : null;
}
