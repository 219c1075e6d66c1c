using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>
/// The window in which the player selects the health condition of a rule. The slider has steps of 10 %, and both ends mean any health.
/// </summary>
public sealed class TacticsHealthSelectView : DefaultAnimatedView
{
    private const float Step = 0.1f;

    private TextLabel titleText = null!;
    private TextLabel valueLabel = null!;
    private Slider slider = null!;
    private ButtonInfo applyButtonInfo = null!;
    private ITacticsWindowHealthSelectViewModel viewModel = null!;

    // The condition of the rule may be between two steps. It remains unchanged until the player moves the slider.
    private float condition;

    [Inject]
    public void Initialize(ITacticsWindowHealthSelectViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(titleText, "bar_charinfo_tactics_healthset_label_main");
        BindLocalized(ShowCondition);
        BindButton(applyButtonInfo, "general_apply", () =>
        {
            viewModel.Apply(condition);
            viewModel.Close();
        });

        slider.OnValueChanged.Add(position =>
        {
            condition = ConditionAt((int)position);
            ShowCondition();
        });
        Bind(viewModel.CurrentNode, _ => Reset());
    }

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        Reset();
    }

    /// <summary>
    /// Returns the health condition for a position of the slider. For example, -0.9 means at most 90 %, 0.9 means at least 90 %, and 0
    /// means any health.
    /// </summary>
    private static float ConditionAt(int position)
    {
        int tens = position < 0 ? position : position + 1;
        return Math.Abs(tens) < 10 ? tens / 10f : 0;
    }

    private static float PositionOf(float condition) => condition switch
    {
        0 => -10,
        > 0 => MathF.Round((condition - Step) / Step),
        _ => MathF.Round(condition / Step),
    };

    private void Reset()
    {
        condition = viewModel.CurrentNode.Value?.ConditionHealth.Value ?? 0;
        slider.SetSilently(PositionOf(condition));
        ShowCondition();
    }

    private void ShowCondition() => valueLabel.Text = HealthCondition.Describe(condition, Localization);
}
