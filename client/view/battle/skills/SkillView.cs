/*
 * Binds one skill's view model to a button, its icon and a tooltip, and tells presses from holds
 * by time. Setup must run before anything else that reads the view model. Pointer down stores a
 * start time, OnFrame reports the hold while it lasts, and pointer up or exit ends it. Clicks take
 * a separate path through the button.
 */
using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>A skill of the active hero. A click selects the skill, and holding it shows an explanation.</summary>
public sealed class SkillView : BaseBindableBehaviour, IPointerDownHandler, IPointerUpHandler, IPointerExitHandler
{
    /// <summary>Seconds after which a press counts as holding.</summary>
    private const float Threshold = 0.2f;

    /// <summary>The scale of an icon that shows the skill's name below it.</summary>
    private const float NamedScale = 0.85f;

    /// <summary>
    /// Applied negated as the icon's vertical shift while the name is visible; otherwise the shift
    /// is 0.
    /// </summary>
    private const float NamedLift = 18;

    private AdvancedButton button = null!;
    private Image skillIcon = null!;
    private Image highlighting = null!;
    private SceneObject atOnceMark = null!;
    private SceneObject caption = null!;
    private TextLabel captionText = null!;
    private ISkillViewModel viewModel = null!;
    /// <summary>
    /// The time at which the current press began, or null when no press is being tracked.
    /// </summary>
    private double? pointerDownSince;

    public Skill CurrentSkill => viewModel.Skill;

    /// <summary>Whether the skill's name is visible below its icon.</summary>
    public bool IsNamed
    {
        get => caption.Active;
        set
        {
            caption.SetActive(value);
            skillIcon.Transform.LocalScale = value ? new(NamedScale) : Vector3.One;
            skillIcon.RectTransform.Shift = new(0, value ? -NamedLift : 0);
        }
    }

    /// <summary>
    /// Without a press the subtraction yields null, and comparing null with the threshold gives
    /// false.
    /// </summary>
    private bool IsHolding => Time.Now - pointerDownSince > Threshold;

    public void Setup(ISkillViewModel skill)
    {
        // Removes the bindings of an earlier skill first, so that a repeated Setup does not leave
        // this view reacting to both.
        Unbind();
        viewModel = skill;
        pointerDownSince = null;
        skillIcon.Sprite = Helper.GetSprite(skill.Skill.IconPath);
        atOnceMark.SetActive(!skill.Skill.NeedsTarget);
        button.Setup(Click, SoundManager);
        Bind(skill.HoldIsInteractive, button.SetInteractable);
        BindLocalized(Explain);
        Bind(skill.IsHighlited, highlighted => highlighting.Enabled = highlighted);
    }

    /// <summary>Selects the skill, like a click.</summary>
    public void Click() => viewModel.OnClickSkill();

    public void OnPointerDown(PointerEvent? pointer)
    {
        if (!viewModel.IsInteractable) return;

        pointerDownSince = Time.Now;
        viewModel.OnHoldBegin();
    }

    public void OnPointerUp(PointerEvent? pointer) => EndHold();

    public void OnPointerExit(PointerEvent? pointer) => EndHold();

    protected override void OnFrame()
    {
        base.OnFrame();
        // Runs again on each frame of the hold, not just once when the threshold is passed.
        if (IsHolding && viewModel.HoldIsInteractive.Value) viewModel.OnHold();
    }

    private void Explain()
    {
        captionText.Text = Localization.GetText(Helper.GetItemNameKey(CurrentSkill.Key));
        string description = Localization.GetText(Helper.GetItemDescriptionKey(CurrentSkill.Key));
        string use = CurrentSkill.NeedsTarget ? "" : " " + Localization.GetText("combat_skill_at_once");
        // Reuses the caption's text, so the caption must be set first.
        Get<Tooltip>()!.Text = $"<b>{captionText.Text}.</b> {description}{use}";
    }

    private void EndHold()
    {
        // Must be checked before the start time is cleared. If pointer up and exit both arrive,
        // the second finds null and does not report the end again.
        if (IsHolding) viewModel.OnHoldEnd();
        pointerDownSince = null;
    }
}
