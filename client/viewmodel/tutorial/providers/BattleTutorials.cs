using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>The first version of the battle tutorial, which no longer starts.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class BattleTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IUserSelectSkillState>(tutorials, windows, TutorialEnum.tutorial_combat)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag ShowSquad { get; } = new(2);
    public StageFlag ShowTurns { get; } = new(3);
    public StageFlag FirstSkill { get; } = new(4);
    public StageFlag UseSkill { get; } = new(5);
    public StageFlag AboutAI { get; } = new(6, () => tutorials.IsAutoBattleEnabled);

    /// <summary>
    /// True at the last stage, which explains automatic fighting. Until the story unlocks automatic fighting, the tutorial is hidden at
    /// this stage.
    /// </summary>
    protected override bool ContinuesElsewhere => CurrentStage?.Stage == 6;

    protected override bool CanStart => false;
}

/// <summary>The long tutorial about battles: the squad, skills, the turn order and, once it is unlocked, automatic fighting.</summary>
public sealed class BattleTutorial2ViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IUserSelectSkillState>(tutorials, windows, TutorialEnum.tutorial_2_combat)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag ShowSquad { get; } = new(2);
    public StageFlag FirstSkill { get; } = new(3);
    public StageFlag UseSkill { get; } = new(4);
    public StageFlag ShowTurns { get; } = new(5);
    public StageFlag AboutAI { get; } = new(6, () => tutorials.IsAutoBattleEnabled);

    /// <summary>
    /// True at the last stage, which explains automatic fighting. Until the story unlocks automatic fighting, the tutorial is hidden at
    /// this stage.
    /// </summary>
    protected override bool ContinuesElsewhere => CurrentStage?.Stage == 6;
}

/// <summary>The first of three short battle tutorials, about skills and turns.</summary>
public sealed class BattleTutorial3ViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IUserSelectSkillState>(tutorials, windows, TutorialEnum.tutorial_3_combat_1)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag ShowSkills { get; } = new(2);
    public StageFlag UseSkill { get; } = new(3);
    public StageFlag ShowTurns { get; } = new(4);
}

/// <summary>The second of three short battle tutorials. It shows how to look up the skills of an enemy.</summary>
public sealed class BattleTutorial3_2ViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IUserIdleState>(tutorials, windows, TutorialEnum.tutorial_3_combat_2)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag ShowSkills { get; } = new(2);

    protected override bool CanStart => TutorialModel.IsNeedCombat2;
}

/// <summary>The third of three short battle tutorials, about automatic fighting and double speed.</summary>
public sealed class BattleTutorial3_3ViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IUserSelectSkillState>(tutorials, windows, TutorialEnum.tutorial_3_combat_3)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag SpeedUp { get; } = new(2);

    protected override bool CanStart => TutorialModel.IsNeedCombat3;
}
