using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.View;

/// <summary>
/// A slot in a squad. It shows a hero and a button that removes the hero. If the slot is empty and not locked, its button opens the list of
/// heroes.
/// </summary>
public sealed class HeroPanelView : BaseBindableBehaviour
{
    private Image image = null!;
    private Image backgroundRare = null!;
    private Image rarityFrame = null!;
    private Image rarityLine = null!;
    private AdvancedButton persShadow = null!;
    private SceneObject closed = null!;
    private TextLabel heroName = null!;
    private TextLabel heroClass = null!;
    private TextLabel power = null!;
    private ButtonInfo chooseButtonInfo = null!;

    [SetByCode]
    public IHeroPanelViewModel HeroPanelViewModel { get; private set; } = null!;

    public void Initialize(IHeroPanelViewModel viewModel)
    {
        Unbind();
        HeroPanelViewModel = viewModel;
        chooseButtonInfo.Setup(OnClick, SoundManager);
        persShadow.Setup(OnClick, SoundManager);
        BindLocalized(Refresh, viewModel.IsLocked, viewModel.Hero);
        Refresh();
    }

    public void OnClick() => HeroPanelViewModel.OnPressed();

    private void Refresh()
    {
        IHero? hero = HeroPanelViewModel.Hero.Value;
        bool isLocked = HeroPanelViewModel.IsLocked.Value;
        bool isFree = hero is null && !isLocked;
        ShowImage(isLocked ? null : hero);
        closed.SetActive(isLocked);
        persShadow.ObjectActive(isFree);

        heroName.Text = isFree ? Localization.GetText("heropanel_empty") : HeroNames.Show(hero?.Name, Localization);
        heroClass.Text = hero is null ? "" : Helper.GetRoleClassNameIcon(hero.Role.Value, hero.ClassNameLocaleKey, Localization);
        power.Text = hero is null ? "" : Helper.GetPowerText(hero.Power.Value);

        chooseButtonInfo.Button.Owner.GetOrAdd<ButtonColor>().ChangeButtonSprites(ButtonColorAsset.Of(isFree ? "good" : "secondary"));
        chooseButtonInfo.SetInteractable(!isLocked);
        chooseButtonInfo.SetText(isLocked
            ? Localization.GetText("general_notavailable")
            : isFree ? $"<color=onGood>{Localization.GetText("expedition_choose_merc")}</color>"
            : Localization.GetText("expedition_remove_merc"));
    }

    private void ShowImage(IHero? hero)
    {
        backgroundRare.Owner.SetActive(hero is not null);
        rarityFrame.Enabled = hero is not null;
        if (hero is null) return;

        image.Sprite = Helper.GetHeroSprite(hero.AppearanceKey);
        backgroundRare.Sprite = Helper.GetCardLightSprite(hero.Rarity);
        rarityFrame.Sprite = rarityLine.Sprite = Helper.GetCardFrameSprite(hero.Rarity);
    }
}
