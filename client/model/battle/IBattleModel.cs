using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>The battle on screen, as its view-models read it and its states pace it. All times are seconds of game time.</summary>
public interface IBattleModel
{
    /// <summary>The AI found nothing to do with a turn.</summary>
    event Action AISkipStep;

    /// <summary>The choice of this turn has been made and is being played.</summary>
    event Action OnStartApplyEffect;

    IReadOnlyModelItem<bool> BattleStarted { get; }

    /// <summary>Set anew for each start, also when a reconnect brings new creatures for the same battle.</summary>
    IReadOnlyModelItem<bool> CreaturesVisibility { get; }

    IReadOnlyModelItem<string?> HeroesSkillSceneVFX { get; }
    IReadOnlyModelItem<string?> MonstersSkillSceneVFX { get; }

    /// <summary>Both the scene and the start data are there.</summary>
    IReadOnlyModelItem<bool> IsBattleInitialized { get; }

    IReadOnlyModelItem<IReadOnlyDictionary<CurrencyEnum, int>?> Reward { get; }

    /// <summary>Whether the last victory has left something to pick up on the map.</summary>
    bool LeavesLoot { get; }

    IReadOnlyModelItem<string?> BackgroundKey { get; }
    IReadOnlyModelItem<EnrageParams?> CurrentEnrage { get; }

    /// <summary>Null between two turns.</summary>
    IReadOnlyModelItem<IFighterModel?> CurrentActiveCreature { get; }

    IReadOnlyModelItem<Skill?> SelectedSkill { get; }

    /// <summary>Whom the choice of this turn is meant for.</summary>
    IReadOnlyList<IFighterModel> Targets { get; }

    /// <summary>Kept until the battle's scene is left: the result windows read the squads from it.</summary>
    IBattleProcessor<IFighterModel>? BattleProcess { get; }

    BattleStateEnum BattleStateEnum { get; }
    float AttackDelay { get; }
    float DamageDisplaySpeed { get; }
    float DelayBetweenSkillVFX { get; }
    float PointerSpeed { get; }
    float SkillTapTime { get; }

    /// <summary>The player picks a skill. Like his other choices, it counts only while the battle waits for him.</summary>
    void SkillSelected(Skill skill);

    void SetCreatureAsTarget(IFighterModel creature);

    void HandleSkipStepClick();

    void ShowCreatureInfo(IFighterModel creature);

    void ChangeCreatureAutoBattleFlag(bool flag, IFightHeroCreatureModel hero);

    /// <summary>The strip of portraits has come to rest.</summary>
    void QueueUpdateIsOver();

    /// <summary>The result window has been closed.</summary>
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

/// <summary>The battle as the client session starts and ends it.</summary>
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

    /// <summary>Where the last snapshot has placed the player.</summary>
    void SetCurrentGameState(StartScene scene);

    /// <summary>After a reconnect: goes on with the battle if the server still has it, and otherwise leaves it.</summary>
    void CheckGameState();
}

/// <summary>The server's timings for the battle.</summary>
public readonly record struct BattleConstants(
    float AttackDelay,
    float DamageDisplaySpeed,
    float DelayBetweenSkillVFX,
    float PointerSpeed,
    float CombatFakeWaitMin,
    float CombatFakeWaitMax,
    float SkillTapTime);
