using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>
/// The current battle, for the view-models that show it and the states that control its steps. All times are in seconds of game time,
/// except for <see cref="SkillTapTime"/>, which is in seconds of real time.
/// </summary>
public interface IBattleModel
{
    /// <summary>Raised when the AI skips a turn because it has found no useful action.</summary>
    event Action AISkipStep;

    /// <summary>Raised when the action for this turn has been chosen and starts.</summary>
    event Action OnStartApplyEffect;

    IReadOnlyModelItem<bool> BattleStarted { get; }

    /// <summary>
    /// Whether the creatures are visible. Notifies its listeners at each start, also when a reconnect creates new creatures for the same
    /// battle.
    /// </summary>
    IReadOnlyModelItem<bool> CreaturesVisibility { get; }

    IReadOnlyModelItem<string?> HeroesSkillSceneVFX { get; }
    IReadOnlyModelItem<string?> MonstersSkillSceneVFX { get; }

    /// <summary>Whether both the scene and the start data have been loaded.</summary>
    IReadOnlyModelItem<bool> IsBattleInitialized { get; }

    IReadOnlyModelItem<IReadOnlyDictionary<CurrencyEnum, int>?> Reward { get; }

    /// <summary>Whether the player can collect loot on the map after the last victory.</summary>
    bool LeavesLoot { get; }

    IReadOnlyModelItem<string?> BackgroundKey { get; }
    IReadOnlyModelItem<EnrageParams?> CurrentEnrage { get; }

    /// <summary>The creature that has its turn. Null between two turns.</summary>
    IReadOnlyModelItem<IFighterModel?> CurrentActiveCreature { get; }

    IReadOnlyModelItem<Skill?> SelectedSkill { get; }

    /// <summary>The targets of the selected skill's main effect.</summary>
    IReadOnlyList<IFighterModel> Targets { get; }

    /// <summary>
    /// The battle's rules and squads. Kept until the player leaves the battle scene, because the result window shows the squads.
    /// </summary>
    IBattleProcessor<IFighterModel>? BattleProcess { get; }

    BattleStateEnum BattleStateEnum { get; }
    float AttackDelay { get; }
    float DamageDisplaySpeed { get; }
    float DelayBetweenSkillVFX { get; }
    float PointerSpeed { get; }
    float SkillTapTime { get; }

    /// <summary>Selects a skill for the current turn. Does nothing unless the battle is waiting for the player.</summary>
    void SkillSelected(Skill skill);

    void SetCreatureAsTarget(IFighterModel creature);

    void HandleSkipStepClick();

    void ShowCreatureInfo(IFighterModel creature);

    void ChangeCreatureAutoBattleFlag(bool flag, IFightHeroCreatureModel hero);

    /// <summary>Continues the battle when all portraits in the queue have reached their new positions.</summary>
    void QueueUpdateIsOver();

    /// <summary>Marks the battle as finished when the player has closed the result window of a battle on the map.</summary>
    void BattleFinished();

    void BattleSceneLoaded();

    void SetCurrentActiveCreature();

    void StartApplySkill();

    void EnableApplySkills(bool enabled);

    void TurnEnd();

    void EndOfCreatureStep();

    void FinalizationBattle();

    void ClearData();
}

/// <summary>The members of the battle for the client session, and for the state that follows a reconnect.</summary>
public interface IBattleModelInternal
{
    IReadOnlyModelItem<bool> BattleStarted { get; }
    BattleStateEnum BattleStateEnum { get; }

    void StartBattleInfo(
        IReadOnlyList<IFighterModel> monstersSquad, IReadOnlyList<IFighterModel> heroesSquad, ISerializableRandom serializableRandom,
        bool immortalHeroes, EnrageContainer enrage, string backgroundKey, BattleStateEnum battleStateEnum);

    void SetConstants(BattleConstants constants);

    void WinBattleResult(IReadOnlyDictionary<CurrencyEnum, int> reward, bool leavesLoot);

    void LoseBattle();

    /// <summary>Sets the scene in which the game continues. The client determines it from the player's data after each login.</summary>
    void SetCurrentGameState(StartScene scene);

    /// <summary>Continues the battle after a reconnect if the server still has it. Otherwise leaves the battle.</summary>
    void CheckGameState();
}

/// <summary>Durations and speeds in a battle, mostly of animations and pauses. The server sends them.</summary>
public readonly record struct BattleConstants(
    float AttackDelay,
    float DamageDisplaySpeed,
    float DelayBetweenSkillVFX,
    float PointerSpeed,
    float CombatFakeWaitMin,
    float CombatFakeWaitMax,
    float SkillTapTime);
