/*
 * Drives one skill button of the active hero, turning clicks and long presses into calls on the
 * battle. Two flags follow the model: the highlight tracks the selected skill, and interactability
 * tracks the active creature. SkillsPanelViewModel creates one instance per skill and disposes the
 * old ones, which also removes their handlers from the battle's event.
 */
using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.ViewModel.Battle;

public interface ISkillViewModel : IBaseHoldHandlerViewModel, ICellContentBaseViewModel
{
    Skill Skill { get; }
    IReadOnlyModelItem<bool> IsHighlited { get; }
    bool IsInteractable { get; }

    void OnClickSkill();
}

/// <summary>View-model of a skill's button. A click selects the skill, and a long press shows its description.</summary>
public sealed class SkillViewModel : BaseBindable, ISkillViewModel
{
    private readonly IBattleModel battle;
    private readonly SkillHoldHandlerViewModel hold;
    private readonly ModelItem<bool> isHighlited = new(false);
    private readonly ModelItem<bool> isInteractable = new(false);

    public SkillViewModel(int skillIndex, IBattleModel battle, IFighterModel hero, ICharInfoViewModel charInfo)
    {
        this.battle = battle;
        Skill = hero.CreatureModel.Skills.Value[skillIndex];

        if (battle.SkillTapTime <= 0) Log.Error("SkillTapTime must be greater zero");
        // A SkillTapTime of 0 or less is replaced by 1, so the handler gets a positive time.
        hold = new SkillHoldHandlerViewModel(battle.SkillTapTime > 0 ? battle.SkillTapTime : 1, () =>
        {
            // Open the hero's window directly instead of simulating a click on the hero. Such a click could also make him the target of the
            // selected skill.
            battle.ShowCreatureInfo(hero);
            charInfo.ShowSkillInfo(skillIndex);
        });

        Bind(battle.SelectedSkill, selected => isHighlited.Set(selected == Skill));
        Bind(battle.CurrentActiveCreature, active => isInteractable.Set(active == hero && !hero.IsAutoControl.Value));
        battle.OnStartApplyEffect += Lock;
        OnUnbind(() => battle.OnStartApplyEffect -= Lock);
    }

    public Skill Skill { get; }
    public IReadOnlyModelItem<bool> IsHighlited => isHighlited;
    public bool IsInteractable => isInteractable.Value;
    public IReadOnlyModelItem<bool> HoldIsInteractive => isInteractable;
    public IReadOnlyModelItem<float> HoldTime => hold.HoldTime;
    public float HoldTimeRequired => hold.HoldTimeRequired;

    public void OnClickSkill()
    {
        if (IsInteractable) battle.SkillSelected(Skill);
    }

    public void OnHoldBegin() => hold.OnHoldBegin();

    public void OnHold()
    {
        if (IsInteractable) hold.OnHold();
    }

    /// <summary>
    /// Passed on even when the button is locked, because the handler must clear its holding flag
    /// before OnHold can start a new press.
    /// </summary>
    public void OnHoldEnd() => hold.OnHoldEnd();

    /// <summary>
    /// Runs when an effect starts to apply. The button then stays locked until the active creature
    /// next changes.
    /// </summary>
    private void Lock() => isInteractable.Set(false);
}
