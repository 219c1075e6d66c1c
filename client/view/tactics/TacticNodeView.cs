using Brassfold.Cinderlot.ViewModel.Tavern;
using Cinderlot.Engine.Text;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>A rule of a tactic: a skill, and the conditions for its use.</summary>
public sealed class TacticNodeView : BaseBindableBehaviour
{
    private TextLabel priorityNumber = null!;
    private TextLabel healthValue = null!;
    private TextLabel amountValue = null!;
    private TextLabel anyRole = null!;
    private Image goalRole = null!;
    private Image skillIcon = null!;
    private RectTransform arrowsBlock = null!;
    private RectTransform conditionsContainer = null!;
    private SceneObject amountPanel = null!;
    private SceneObject priorityPanel = null!;
    private AdvancedButton upArrowButton = null!;
    private AdvancedButton downArrowButton = null!;
    private AdvancedButton skillButton = null!;
    private AdvancedButton healthButton = null!;
    private AdvancedButton amountButton = null!;
    private AdvancedButton priorityButton = null!;
    private AdvancedButton removeButton = null!;
    private ITacticNodeViewModel node = null!;

    public FontFace? WordFont { get; set; }

    public FontFace? NumberFont { get; set; }

    public int Priority => node.Priority.Value;

    public RectTransform ArrowsBlock => arrowsBlock;

    public RectTransform UpArrowButtonRectTransform => upArrowButton.RectTransform;

    public RectTransform DownArrowButtonRectTransform => downArrowButton.RectTransform;

    public RectTransform SkillButtonRectTransform => skillButton.RectTransform;

    public RectTransform ConditionsContainer => conditionsContainer;

    public RectTransform HealthConditionRectTransform => healthButton.RectTransform;

    /// <summary>The button for the required number of targets, or null if the skill does not hit all targets.</summary>
    public RectTransform? AmountConditionRectTransform => amountPanel.Active ? amountButton.RectTransform : null;

    /// <summary>The button for the roles of the target, or null if the skill has no choice of targets.</summary>
    public RectTransform? PriorityConditionRectTransform => priorityPanel.Active ? priorityButton.RectTransform : null;

    public RectTransform RemoveNodeButtonRectTransform => removeButton.RectTransform;

    public void Initialize(ITacticNodeViewModel node, ITacticsWindowViewModel window)
    {
        this.node = node;
        skillButton.Setup(() => window.OpenSkillSelect(Priority), SoundManager);
        healthButton.Setup(() => window.OpenHealthSelect(Priority), SoundManager);
        amountButton.Setup(() => window.OpenAmountSelect(Priority), SoundManager);
        priorityButton.Setup(() => window.OpenPrioritySelect(Priority), SoundManager);
        upArrowButton.Setup(() => window.ChangeNodePriority(Priority, Priority - 1), SoundManager);
        downArrowButton.Setup(() => window.ChangeNodePriority(Priority, Priority + 1), SoundManager);
        removeButton.Setup(() => window.RemoveNode(Priority), SoundManager);

        BindText(anyRole, "general_any");
        Bind(node.Priority, priority => priorityNumber.Text = $"{priority}");
        Bind(node.Skill, ShowSkill);
        Bind(node.ConditionAmount, amount => amountValue.Text = $"> {amount}");
        BindToChangeCollection(node.GoalPriorities, ShowRole);
        BindLocalized(ShowHealth, node.ConditionHealth);
    }

    public void UpdateChangePriorityButtonsInteractive(bool up, bool down)
    {
        upArrowButton.Interactable = up;
        downArrowButton.Interactable = down;
    }

    private void ShowSkill(Skill? skill)
    {
        if (skill is null) return;

        skillIcon.Sprite = Helper.GetSprite(skill.IconPath);
        skillIcon.GetInParents<LocalizedTooltip>()!.Key = Helper.GetItemNameKey(skill.Key);
        amountPanel.SetActive(skill.MainEffect.TargetAmount == TargetAmountEnum.All);
        priorityPanel.SetActive(skill.MainEffect is { TargetAmount: TargetAmountEnum.One, SkillTarget: not SkillTargetEnum.Self });
    }

    private void ShowHealth()
    {
        healthValue.Text = HealthCondition.Describe(node.ConditionHealth.Value, Localization);
        healthValue.Font = node.ConditionHealth.Value == 0 ? WordFont : NumberFont;
    }

    private void ShowRole(IReadOnlyList<CharacterRoleEnum> roles)
    {
        goalRole.Enabled = roles.Count > 0;
        anyRole.Enabled = roles.Count == 0;
        if (roles.Count > 0) goalRole.Sprite = Helper.GetSprite($"text/{roles[0].LowerName()}");
    }
}
