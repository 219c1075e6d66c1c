using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>The tutorial about the rules of a tactic. It explains everything that the player can change.</summary>
public sealed class TacticsWindowTutorialView : CanvasTutorialProviderView
{
    private TacticsWindowView Window => Get<TacticsWindowView>()!;

    private IEnumerable<TacticNodeView> Rows => Window.Nodes.Rows;

    private TacticNodeView FirstRow => Rows.First();

    private IEnumerable<TacticNodeView> RowsWithTarget => Rows.Where(row => row.PriorityConditionRectTransform is not null);

    [Inject]
    public void Initialize(TacticsWindowTutorialViewModel lesson, ITacticsWindowViewModel tactics)
    {
        base.Initialize(lesson);
        Teach(lesson.Intro, 0.2f, Next);
        Teach(lesson.NodeList, 0.2f, Next, () => [Highlighter(Window.Nodes, Next)]);
        Teach(lesson.NodeOrder, 0.2f, Next, () => [FaderAround(Rows.Select(row => row.ArrowsBlock))]);
        Teach(lesson.OrderChange, 0.2f, Next, () =>
        [
            .. InSight(Rows.SelectMany(row => new[] { row.UpArrowButtonRectTransform, row.DownArrowButtonRectTransform })
                .Select(arrow => Highlighter(arrow))),
            FaderAround(Rows.Select(row => row.ArrowsBlock)),
        ]);
        Teach(lesson.NodeSkill, 0.2f, Next, () => [Fader(FirstRow), Highlighter(FirstRow.SkillButtonRectTransform)]);
        Teach(lesson.NodeConditions, 0.2f, Next, () => [Fader(FirstRow), Highlighter(FirstRow.ConditionsContainer)]);
        Teach(lesson.TargetHealth, 0.2f, Next, () => [.. InSight(Rows.Select(row => Highlighter(row.HealthConditionRectTransform)))]);
        Teach(lesson.TargetAmount, 0.2f, Next, () => [.. InSight(Rows.Select(row => Highlighter(row.AmountConditionRectTransform)))]);
        Teach(
            lesson.TargetPriority,
            0.2f,
            () =>
            [
                .. InSight(RowsWithTarget.Select(
                    row => Finger(row.PriorityConditionRectTransform, Next + (() => tactics.OpenPrioritySelect(row.Priority))))),
                FaderAround(RowsWithTarget.Select(row => row.PriorityConditionRectTransform!)),
            ],
            first: PassWithoutTarget);
        Teach(lesson.NodeDelete, 0.2f, Next, () => [Highlighter(FirstRow.RemoveNodeButtonRectTransform, Next)]);
        Teach(lesson.Name, 0.5f, Next, () => [Fader(Window.InputFieldRectTransform), Highlighter(Window.InputFieldRectTransform)]);
        Teach(lesson.Share, 0.5f, Next, () =>
            [Fader(Window.ChangeResetTacticButtonsHolder), Highlighter(Window.ChangeResetTacticButtonsHolder, Next)]);
    }

    private static AreaView FaderAround(IEnumerable<RectTransform> targets) => new GroupAreaView(targets, AreaTypeEnum.Fader);

    private void PassWithoutTarget()
    {
        if (!RowsWithTarget.Any()) Next();
    }
}
