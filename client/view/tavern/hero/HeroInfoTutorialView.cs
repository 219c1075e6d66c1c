using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The tutorial about the window of a hero. The player must train the hero.</summary>
public sealed class HeroInfoTutorialView : CanvasTutorialProviderView
{
    private RectTransform stats = null!;
    private RectTransform classAndSkills = null!;
    private RectTransform tacticsButton = null!;

    [Inject]
    public void Initialize(CharInfoTutorialViewModel tutorial, IHeroInfoViewModel hero)
    {
        base.Initialize(tutorial);
        HeroInfoView screen = Get<HeroInfoView>()!;
        RectTransform upgradeButton = screen.UpgradeButtonInfo.RectTransform;

        AddStage(tutorial.Intro, 0.2f, Next);
        AddStage(tutorial.Stats, 1, Next, () => [Fader(stats), Highlighter(stats)]);
        AddStage(tutorial.Class, 1, Next, () =>
        [
            Fader(classAndSkills),
            Highlighter(classAndSkills),
            .. screen.Skills.Where(skill => skill.SkillButton.Interactable)
                .Select(skill => Invisible(skill, Next + skill.SkillButton.Invoke)),
        ]);
        AddStage(tutorial.LevelUp, 1, () => [Fader(upgradeButton), Finger(upgradeButton, screen.UpgradeButtonInfo.Invoke + Next)]);
        AddStage(tutorial.Tactic, 1, Next + hero.DisableInteractive, () => [Fader(tacticsButton, Next)]);
    }
}
