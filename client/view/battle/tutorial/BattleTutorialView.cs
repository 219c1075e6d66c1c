using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>What the lessons of the battlefield have in common. Each stands beside the field's own view.</summary>
public abstract class BattleTutorialView : TutorialProviderView
{
    private SkillTargetEnum selectedSkill;

    protected BattleView Field => Get<BattleView>()!;

    /// <summary>The cards as they stand: the one whose turn it is is larger than its row.</summary>
    protected AreaView LitCards => new GroupAreaView(Cards.Select(card => card.Frame), AreaTypeEnum.Fader);

    private IReadOnlyList<BattleHeroCardView> Cards => Field.HeroesSquad.FightHeroViews;

    private IReadOnlyList<FightMonsterView> Enemies => Field.MonsterSquad.FightMonsterViews;

    protected void TeachTurns(StageFlag stage) => Teach(stage, 0.2f, Next, () => [Fader(Field.TurnOrder), Highlighter(Field.TurnOrder)]);

    /// <summary>Any skill will do, but not the button beside them that skips the turn.</summary>
    /// <remarks>A skill that needs no target is over with the tap, and so is the stage about its use.</remarks>
    protected void TeachSkills(StageFlag stage)
    {
        Bind(stage, isUp => Field.SkillsPanel.ShowsNames = isUp);
        Teach(stage, 1, () => Field.SkillsPanel.SkillViewInstances is not { Count: > 0 } skills
            ? null
            :
            [
                AreaAround(skills, AreaTypeEnum.Fader), AreaAround(skills, AreaTypeEnum.FingerHighlighter),
                .. skills.Select(skill => Invisible(skill, () =>
                {
                    selectedSkill = skill.CurrentSkill.SkillTarget;
                    TutorialViewModel!.NextStage(skill.CurrentSkill.NeedsTarget ? 1 : 2);
                    skill.Click();
                })),
            ]);
    }

    /// <summary>Lets the player aim, but only where the skill can go.</summary>
    protected void TeachUse(StageFlag stage) => Teach(stage, 1, () =>
    {
        // Those in front come last: where figures overlap, a press is for the one who can be seen there.
        FightMonsterView[] enemies = [.. Enemies.Where(enemy => enemy.ViewModel.MarkAsTarget.Value).Reverse()];
        AreaView[] targets = selectedSkill == SkillTargetEnum.Enemy
            ? [.. enemies.Select(enemy => AreaOf([enemy], AreaTypeEnum.Invisible, Next + enemy.OnMonsterPress))]
            : [.. Cards.Where(card => card.ViewModel.MarkAsTarget.Value).Select(card => Invisible(card, Next + card.OnHeroPress))];
        return targets.Length == 0 ? null : [selectedSkill == SkillTargetEnum.Enemy ? Light(enemies) : LitCards, .. targets];
    });

    /// <summary>Lets the hero whose turn it is fight alone.</summary>
    protected void TeachAutoControl(StageFlag stage) => Teach(stage, 0.5f, () =>
        (Cards.FirstOrDefault(card => card.Selected) ?? Cards.FirstOrDefault()) is { } card
            ? [Fader(card), Finger(card.NameRect, Next + card.SetAutoControl)]
            : null);

    protected static AreaView Light(params IEnumerable<FightMonsterView> enemies) => AreaOf(enemies, AreaTypeEnum.Fader);

    /// <summary>Their figures, with name and health. A name may be wider than its bar.</summary>
    protected static AreaView AreaOf(IEnumerable<FightMonsterView> enemies, AreaTypeEnum type, Action? onClick = null)
    {
        IEnumerable<Component> parts =
            enemies.SelectMany(enemy => enemy.GetAllInChildren<VitalsView>().Prepend<Component>(enemy.PersonRenderLayerSetter.Figure));
        return new GroupAreaView(parts, type, onClick) { Margin = 0.012f };
    }

    private static GroupAreaView AreaAround(IEnumerable<SkillView> skills, AreaTypeEnum type) =>
        new(skills.Select(skill => skill.RectTransform), type);
}
