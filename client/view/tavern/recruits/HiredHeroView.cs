using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.View.Reward;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Introduces a hero who has just been hired. The hero steps forward, says a line and remains until the player clicks.</summary>
public sealed class HiredHeroView : CustomBehaviour
{
    private const float FadeTime = 0.14f;

    /// <summary>
    /// The minimum duration of the introduction, in seconds. Even if the player clicks earlier, the hero has time to step forward.
    /// </summary>
    private const float FirstStep = 0.4f;

    private AdvancedButton endButton = null!;
    private CanvasGroup scene = null!;
    private SceneObject glory = null!;
    private SoundFromAnimator reveal = null!;
    private TurningRays rays = null!;
    private FigureRenderer figure = null!;
    private Image bubble = null!;
    private TextLabel lineText = null!;
    private Image stamp = null!;
    private TextLabel nameText = null!;
    private TextLabel classText = null!;
    private TextLabel healthText = null!;
    private TextLabel powerText = null!;
    private HiredStatView[] stats = [];
    private bool isPressed;

    public bool IsPlaying => Owner.Active;

    /// <param name="hero">The new hero.</param>
    /// <param name="onEnd">Called when the animation has ended.</param>
    public void Introduce(IHero hero, Action onEnd)
    {
        endButton.Setup(() => isPressed = true, SoundManager);
        Show(hero);
        isPressed = false;
        scene.Alpha = 1;
        Owner.SetActive(false);
        Owner.SetActive(true);
        Path = new ContinuesPath().Add(WaitForEnd).Add(FadeTime, progress => scene.Alpha = 1 - progress).Add(() =>
        {
            Owner.SetActive(false);
            onEnd();
        });
    }

    private Statuses WaitForEnd(ContinuesPath path) =>
        isPressed && path.DeltaF >= FirstStep ? Statuses.Next : Statuses.Wait;

    private void Show(IHero hero)
    {
        glory.SetActive(hero.Rarity >= RarityEnum.Legendary);
        reveal.Sound = $"play_reveal_{hero.Rarity.LowerName()}";
        figure.Figure = Stage.Resources.Load<Figure>("figures/" + hero.AppearanceKey);

        // The speech bubble is beside the face, so its height depends on the figure.
        bubble.Transform.Shift = new(0, -figure.FaceBox.Center.Y * figure.Transform.Scale);
        lineText.Text = HeroNames.GetLine(hero.AppearanceKey, Localization);
        nameText.Text = HeroNames.Show(hero.Name, Localization);
        nameText.Color = stamp.Color = Helper.GetRarityColor(hero.Rarity);
        rays.Color = nameText.Color.WithAlpha(0.6f);
        classText.Text = Helper.GetRoleClassNameIcon(hero.Role.Value, hero.ClassNameLocaleKey, Localization);
        healthText.Text = Helper.GetTextSprite("health") + $"{Math.Ceiling(hero.CreatureStatsSum.Health.Value.Value):0}";
        powerText.Text = Helper.GetPowerText(Math.Round(hero.Power.Value, MidpointRounding.AwayFromZero));
        foreach ((HiredStatView row, StatType type) in stats.Zip(StatsBarChartTavernPanel.Shown))
            row.Initialize(new StatViewModel(hero.CreatureStatsSum.Stats.First(stat => stat.Type == type)));
    }
}
