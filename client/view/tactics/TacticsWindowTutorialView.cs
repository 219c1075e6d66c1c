using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>The tutorial about the window in which the player edits the rules of a tactic.</summary>
public sealed class TacticsWindowTutorialView : CanvasTutorialProviderView
{
    private TacticsWindowView Window => Get<TacticsWindowView>()!;

    private IEnumerable<TacticNodeView> Rows => Window.Nodes.Rows;

    private TacticNodeView FirstRow => Rows.First();

    private IEnumerable<TacticNodeView> RowsWithTarget => Rows.Where(row => row.PriorityConditionRectTransform is not null);

    [Inject]
    public void Initialize(TacticsWindowTutorialViewModel tutorial, ITacticsWindowViewModel tactics)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 0.2f, Next);
        AddStage(tutorial.NodeList, 0.2f, Next, () => [Highlighter(Window.Nodes, Next)]);
        AddStage(tutorial.NodeOrder, 0.2f, Next, () => [FaderAround(Rows.Select(row => row.ArrowsBlock))]);
        AddStage(tutorial.OrderChange, 0.2f, Next, () =>
        [
            .. GetVisible(Rows.SelectMany(row => new[] { row.UpArrowButtonRectTransform, row.DownArrowButtonRectTransform })
                .Select(arrow => Highlighter(arrow))),
            FaderAround(Rows.Select(row => row.ArrowsBlock)),
        ]);
        AddStage(tutorial.NodeSkill, 0.2f, Next, () => [Fader(FirstRow), Highlighter(FirstRow.SkillButtonRectTransform)]);
        AddStage(tutorial.NodeConditions, 0.2f, Next, () => [Fader(FirstRow), Highlighter(FirstRow.ConditionsContainer)]);
        AddStage(tutorial.TargetHealth, 0.2f, Next, () =>
            [.. GetVisible(Rows.Select(row => Highlighter(row.HealthConditionRectTransform)))]);
        AddStage(tutorial.TargetAmount, 0.2f, Next, () =>
            [.. GetVisible(Rows.Select(row => Highlighter(row.AmountConditionRectTransform)))]);
        AddStage(
            tutorial.TargetPriority,
            0.2f,
            () =>
            [
                .. GetVisible(RowsWithTarget.Select(
                    row => Finger(row.PriorityConditionRectTransform, Next + (() => tactics.OpenPrioritySelect(row.Priority))))),
                FaderAround(RowsWithTarget.Select(row => row.PriorityConditionRectTransform!)),
            ],
            first: SkipWithoutTarget);
        AddStage(tutorial.NodeDelete, 0.2f, Next, () => [Highlighter(FirstRow.RemoveNodeButtonRectTransform, Next)]);
        AddStage(tutorial.Name, 0.5f, Next, () => [Fader(Window.InputFieldRectTransform), Highlighter(Window.InputFieldRectTransform)]);
        AddStage(tutorial.Share, 0.5f, Next, () =>
            [Fader(Window.ChangeResetTacticButtonsHolder), Highlighter(Window.ChangeResetTacticButtonsHolder, Next)]);
    }

    private static AreaView FaderAround(IEnumerable<RectTransform> targets) => new GroupAreaView(targets, AreaTypeEnum.Fader);

    private void SkipWithoutTarget()
    {
        if (!RowsWithTarget.Any()) Next();
    }
}
