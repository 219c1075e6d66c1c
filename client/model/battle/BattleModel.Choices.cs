using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.Model.Battle;

// This part lets the player or the AI choose the action of a creature.
public sealed partial class BattleModel
{
    private readonly ModelItem<Skill?> selectedSkill = new(null);

    // The random numbers for the AI's decisions. They are separate from the battle's random numbers, because the server does not repeat
    // these decisions.
    private readonly RandomWrapper random = new();

    private IFighterModel? target;
    private double? autocontrolDelayEndTime;

    // After choosing a skill that needs no target, players may still click a creature. This click must not open the creature's info
    // window.
    private bool ignoresInfoClick;

    public event Action? AISkipStep;

    public IReadOnlyModelItem<Skill?> SelectedSkill => selectedSkill;

    public IReadOnlyList<IFighterModel> Targets => selectedSkill.Value is { } skill
        ? FightController<IFighterModel>.GetSkillTargets(
            Active, target, Battle.GetAllies(Active), Battle.GetEnemies(Active), skill.MainEffect)
        : [];

    private bool WaitsForPlayer => windows.CurrentState is UserSelectSkillState;

    public void SkillSelected(Skill skill)
    {
        if (!WaitsForPlayer) return;

        if (skill.NeedsTarget)
        {
            selectedSkill.Set(skill);
            stepQueue.ShowPointer(Active.ActivePoints - Active.GetSkillUseCost(skill));
            MarkTargets(skill.TargetsAlly ? Battle.GetAllies(Active) : TauntRule.GetAttackable(Battle.GetEnemies(Active)));
        }
        else
        {
            ignoresInfoClick = true;
            Choose(skill, target: null);
        }
    }

    public void SetCreatureAsTarget(IFighterModel creature)
    {
        if (WaitsForPlayer && creature.MarkAsTarget.Value) Choose(selectedSkill.Value, creature);
    }

    public void HandleSkipStepClick()
    {
        if (WaitsForPlayer) Choose(skill: null, target: null);
    }

    public void ShowCreatureInfo(IFighterModel creature)
    {
        if (ignoresInfoClick) return;

        charInfoWindow.CurrentCreatureValue = creature;
        windows.Event(BattleState.CharInfoState, requireTransition: false);
    }

    public void ChangeCreatureAutoBattleFlag(bool flag, IFightHeroCreatureModel hero)
    {
        // After the client has reported the end of the battle, the server would reject this request.
        if (client.IsSessionExist && creaturesVisibility.Value) client.Session.ChangeAutoControlHero(hero.Id, flag);

        if (flag && hero == currentActiveCreature.Value)
            windows.Event(UserSelectSkillState.AutoSelectSkillEnabled, requireTransition: false);
    }

    /// <summary>
    /// Sets the action for this turn. If the skill is null, the creature skips its turn, even if a skill was selected before.
    /// </summary>
    private void Choose(Skill? skill, IFighterModel? target)
    {
        this.target = target;
        selectedSkill.Set(skill);
        windows.Event(UserSelectSkillState.ApplySkill);
    }

    private void MarkTargets(IReadOnlyList<IFighterModel> candidates)
    {
        foreach (IFighterModel creature in AllCreatures) creature.MarkPotentialTarget(candidates.Contains(creature));
    }

    private void ChooseByAI()
    {
        if (Active.GetAIDecision(Battle.GetAllies(Active), Battle.GetEnemies(Active), random) is UseSkillToTargetAIDecision use)
        {
            Choose(use.Skill, use.Skill.NeedsTarget ? (IFighterModel)use.Target : null);
        }
        else
        {
            AISkipStep?.Invoke();
            Choose(skill: null, target: null);
        }
    }

    /// <summary>
    /// Simulates an arena opponent who thinks about his turn. The duration is random, usually near the middle of the configured range.
    /// </summary>
    private void StartAutoControlDelay()
    {
        double half = (constants.CombatFakeWaitMax - constants.CombatFakeWaitMin) / 2;
        int sign = System.Random.Shared.Next(2) == 1 ? -1 : 1;
        double offset = sign * Math.Pow(System.Random.Shared.NextDouble(), 1.5);
        autocontrolDelayEndTime = clock.Now + constants.CombatFakeWaitMin + half * (1 + offset);
    }

    private void EndAutoControlDelay()
    {
        if (!(autocontrolDelayEndTime < clock.Now)) return;

        autocontrolDelayEndTime = null;
        ChooseByAI();
    }
}
