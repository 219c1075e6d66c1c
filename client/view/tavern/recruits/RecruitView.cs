using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Common.Model.Assets;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The card of a recruit, which slides in from the right and out to the left.</summary>
public sealed class RecruitView : BaseBindableBehaviour
{
    private const float ShowTime = 0.2f;
    private const float HideTime = 0.1f;
    private const float Margin = 100;

    private RecruitImage picture = null!;
    private Image rarityFrame = null!;
    private Image rarityLine = null!;
    private Image glowEffect = null!;
    private TextLabel heroRank = null!;
    private TextLabel heroName = null!;
    private TextLabel heroClassNameText = null!;
    private SkillInfoOnBarHero[] skills = [];
    private StatsBarChartTavernPanel statsPanel = null!;
    private PriceItemView hirePriceTextView = null!;
    private ButtonInfo actionButtonInfo = null!;
    private RectTransform rarityEffectContainer = null!;
    private RecruitNewNotificationView newNotification = null!;
    private IRecruitViewModel recruit = null!;

    public RectTransform ActionButtonRect => actionButtonInfo.RectTransform;

    public bool IsSliding => Path?.Count > 0;

    public bool IsAffordable => recruit.HirePriceSoft.CanPayPrice.Value;

    private float Away => RectTransform.Rect.Width + Margin;

    public void Initialize(ITavernRecrutingViewModel viewModel, IRecruitViewModel recruit)
    {
        this.recruit = recruit;
        heroRank.Text = Helper.GetBigLetterOfRarity(recruit.Rarity);
        picture.Show(recruit.AppearanceKey, recruit.Rarity);
        ShowRarity(recruit.Rarity);
        statsPanel.Init(recruit.StatChances);
        hirePriceTextView.Initialize(recruit.HirePriceSoft);
        newNotification.Initialize(recruit.NewNotification);
        BindButton(actionButtonInfo, "hire", () => viewModel.HireRecruit(recruit.Id));
        BindLocalized(() => heroName.Text = HeroNames.Show(recruit.Name, Localization));
        BindLocalized(() => heroClassNameText.Text =
            Helper.GetRoleClassNameIcon(recruit.Role, "classname_" + recruit.ClassKey, Localization));

        SkillInfoOnBarHero.Show(skills, recruit.Skills, index =>
        {
            viewModel.SetSurrentSkillInfo(recruit.Skills[index], recruit);
            viewModel.ShowSkillInfoWindow();
        });
    }

    /// <summary>Simulates a click on the hire button, for tutorials.</summary>
    public void InvokeActionButton() => actionButtonInfo.Invoke();

    public void PlayShow() => Slide(ShowTime, progress => (1 - Easings.CubicEaseOut(progress)) * Away);

    /// <summary>Slides the card out. It no longer reacts to clicks, because the recruit is already gone.</summary>
    public void PlayHide()
    {
        Get<CanvasGroup>()!.Interactable = false;
        Slide(HideTime, progress => -Easings.CircularEaseOut(progress) * Away).Add(Owner.Destroy);
    }

    private ContinuesPath Slide(float time, Func<float, float> placeAt)
    {
        Move(0);
        Path = new ContinuesPath().Add(time, Move);
        return Path;

        void Move(float progress) => Transform.Shift = new(placeAt(progress), 0);
    }

    private void ShowRarity(RarityEnum rarity)
    {
        rarityLine.Color = Helper.GetRecruitRarityFrameColor(rarity);
        glowEffect.Color = rarityLine.Color;
        glowEffect.Enabled = rarity >= RarityEnum.Rare;
        if (glowEffect.Enabled) rarityFrame.Sprite = Helper.GetCardFrameSprite(rarity);

        if (Helper.GetRecruitRarityEffectTemplatePath(rarity) is { } path)
            ResourceLoader.Load<ParticleSystem>(path)?.CloneChild(rarityEffectContainer);
    }
}
