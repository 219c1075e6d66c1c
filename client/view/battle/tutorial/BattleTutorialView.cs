using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>
/// The base class of all tutorials on the battlefield. They are components of the same object as <see cref="BattleView"/>.
/// </summary>
public abstract class BattleTutorialView : TutorialProviderView
{
    private SkillTargetEnum selectedSkill;

    protected BattleView Field => Get<BattleView>()!;

    /// <summary>
    /// Keeps the hero cards bright while the rest is dark. The area is around the cards instead of their row, because the active card is
    /// larger than the row.
    /// </summary>
    protected AreaView HighlightedCards => new GroupAreaView(Cards.Select(card => card.Frame), AreaTypeEnum.Fader);

    private IReadOnlyList<BattleHeroCardView> Cards => Field.HeroesSquad.FightHeroViews;

    private IReadOnlyList<FightMonsterView> Enemies => Field.MonsterSquad.FightMonsterViews;

    protected void AddTurnOrderStage(StageFlag stage) =>
        AddStage(stage, 0.2f, Next, () => [Fader(Field.TurnOrder.Portraits), Highlighter(Field.TurnOrder.Portraits)]);

    /// <summary>Adds a stage in which the player can select any skill, but not skip the turn.</summary>
    /// <remarks>If the selected skill needs no target, the stage in which the player chooses a target is skipped.</remarks>
    protected void AddSkillStage(StageFlag stage)
    {
        Bind(stage, isUp => Field.SkillsPanel.ShowsNames = isUp);
        AddStage(stage, 1, () => Field.SkillsPanel.SkillViewInstances is not { Count: > 0 } skills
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

    /// <summary>Adds a stage in which the player chooses a target that the selected skill allows.</summary>
    protected void AddTargetStage(StageFlag stage) => AddStage(stage, 1, () =>
    {
        // The enemies in front come last, so that a click where figures overlap hits the visible one.
        FightMonsterView[] enemies = [.. Enemies.Where(enemy => enemy.ViewModel.MarkAsTarget.Value).Reverse()];
        AreaView[] targets = selectedSkill == SkillTargetEnum.Enemy
            ? [.. enemies.Select(enemy => AreaOf([enemy], AreaTypeEnum.Invisible, Next + enemy.OnMonsterPress))]
            : [.. Cards.Where(card => card.ViewModel.MarkAsTarget.Value).Select(card => Invisible(card, Next + card.OnHeroPress))];
        return targets.Length == 0 ? null : [selectedSkill == SkillTargetEnum.Enemy ? Light(enemies) : HighlightedCards, .. targets];
    });

    /// <summary>Adds a stage in which the player switches the active hero to automatic fighting.</summary>
    protected void AddAutoBattleStage(StageFlag stage) => AddStage(stage, 0.5f, () =>
        (Cards.FirstOrDefault(card => card.Selected) ?? Cards.FirstOrDefault()) is { } card
            ? [Fader(card), Finger(card.NameRect, Next + card.SetAutoControl)]
            : null);

    protected static AreaView Light(params IEnumerable<FightMonsterView> enemies) => AreaOf(enemies, AreaTypeEnum.Fader);

    /// <summary>
    /// Creates an area around enemies, including their names and health bars. The margin is for names that are wider than their bar.
    /// </summary>
    protected static AreaView AreaOf(IEnumerable<FightMonsterView> enemies, AreaTypeEnum type, Action? onClick = null)
    {
        IEnumerable<Component> parts =
            enemies.SelectMany(enemy => enemy.GetAllInChildren<VitalsView>().Prepend<Component>(enemy.PersonRenderLayerSetter.Figure));
        return new GroupAreaView(parts, type, onClick) { Margin = 0.012f };
    }

    private static GroupAreaView AreaAround(IEnumerable<SkillView> skills, AreaTypeEnum type) =>
        new(skills.Select(skill => skill.RectTransform), type);
}
