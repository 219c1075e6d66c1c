using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>The tutorial about editing tactics. It starts when the tactic contains at least one rule.</summary>
public sealed class TacticsWindowTutorialViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, ITacticsModel tactics)
    : TutorialProviderViewModel<ITacticsState>(tutorials, windows, TutorialEnum.tutorial_tactics)
{
    public StageFlag Intro { get; } = new("tutorial_tactics_intro");
    public StageFlag NodeList { get; } = new("tutorial_tactics_nodelist");
    public StageFlag NodeOrder { get; } = new("tutorial_tactics_nodeorder");
    public StageFlag OrderChange { get; } = new("tutorial_tactics_orderchange");
    public StageFlag NodeSkill { get; } = new("tutorial_tactics_nodeskill");
    public StageFlag NodeConditions { get; } = new("tutorial_tactics_nodeconditions");
    public StageFlag TargetHealth { get; } = new("tutorial_tactics_targethealth");
    public StageFlag TargetAmount { get; } = new("tutorial_tactics_targetamount");
    public StageFlag TargetPriority { get; } = new("tutorial_tactics_targetpriority");
    public StageFlag NodeDelete { get; } = new("tutorial_tactics_nodedelete");
    public StageFlag Name { get; } = new("tutorial_tactics_name");
    public StageFlag Share { get; } = new("tutorial_tactics_share");

    protected override bool CanStart => tactics.CurrentTactic.Value?.TacticNodes.Count > 0;

    [Inject]
    public void Initialize()
    {
        ITacticModel? followed = null;
        Bind(tactics.CurrentTactic, Follow);
        OnUnbind(() => Follow(null));

        void Follow(ITacticModel? tactic)
        {
            followed?.TacticNodes.UnbindOnCollectionChange(RetryWithRules);
            followed = tactic;
            followed?.TacticNodes.BindOnCollectionChange(RetryWithRules);
        }

        void RetryWithRules(IReadOnlyList<ITacticNodeModel> rules) => Retry();
    }
}

/// <summary>
/// The tutorial in which the player adds a role and removes one. The order depends on the roles that are already selected.
/// </summary>
public sealed class TacticsWindowPrioritySelectTutorialViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, ITacticsWindowPrioritySelectViewModel picker)
    : TutorialProviderViewModel<ITacticPrioritySelectState>(tutorials, windows, TutorialEnum.tutorial_tactics_priority)
{
    private bool hasAdded;
    private bool hasRemoved;

    public StageFlag TargetPriorityChange1 { get; } = new("tutorial_tactics_targetpriority_change_1");
    public StageFlag TargetPriorityChangeInactive { get; } = new("tutorial_tactics_targetpriority_change_inactive");
    public StageFlag TargetPriorityChangeActive { get; } = new("tutorial_tactics_targetpriority_change_active");

    public CharacterRoleEnum UsedRole { get; set; }

    private bool HasFreeRole => Enum.GetValues<CharacterRoleEnum>()
        .Except([CharacterRoleEnum.None, CharacterRoleEnum.Any, .. picker.CurrentNode.Value!.GoalPriorities])
        .Any();

    public void AddRole(CharacterRoleEnum role)
    {
        if (!TargetPriorityChangeInactive)
            throw new InvalidOperationException("AddRole is allowed in targetPriorityChangeInactive stage only");
        UsedRole = role;
        picker.AddRole(role);
    }

    public void RemoveRole(CharacterRoleEnum role)
    {
        if (!TargetPriorityChangeActive)
            throw new InvalidOperationException("RemoveRole is allowed in targetPriorityChangeActive stage only");
        UsedRole = role;
        picker.RemoveRole(role);
    }

    public override void NextStage()
    {
        if (TargetPriorityChange1) hasAdded = hasRemoved = false;
        hasAdded |= TargetPriorityChangeInactive;
        hasRemoved |= TargetPriorityChangeActive;
        bool skipsNext = (TargetPriorityChange1 && !HasFreeRole) || (TargetPriorityChangeInactive && hasRemoved);
        NextStage(TargetPriorityChangeActive && !hasAdded ? -1 : skipsNext ? 2 : 1);
    }
}
