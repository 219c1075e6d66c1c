using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Common.Model.Settings;

namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>
/// Plays a battle with the same rules and random numbers as the server. Reports each turn without waiting for a response.
/// </summary>
/// <remarks>
/// An event on a state machine can start the next step before the call returns. Each step must therefore raise its event last.
/// </remarks>
public sealed partial class BattleModel : IBattleModel, IBattleModelInternal, ITickable
{
    private readonly IClient client;
    private readonly IMainStateMachine places;
    private readonly INestedStateMachine windows;
    private readonly IStepQueueModel stepQueue;
    private readonly IQuestManager questManager;
    private readonly IInternalCharInfoWindowModel charInfoWindow;
    private readonly FrameClock clock;
    private readonly BattleSounds sounds;
    private readonly IBattleDebugLog log;

    private readonly ModelItem<bool> battleStarted = new(false);
    private readonly ModelItem<bool> isBattleInitialized = new(false);
    private readonly ModelItem<IReadOnlyDictionary<CurrencyEnum, int>?> reward = new(null);
    private readonly ModelItem<EnrageParams?> currentEnrage = new(null);
    private readonly ModelItemWithoutCheck<bool> creaturesVisibility = new(false);
    private readonly ModelItemWithoutCheck<string?> backgroundKey = new(null);

    private BattleProcessor<IFighterModel>? processor;
    private BattleConstants constants;
    private StartScene gameState;

    public BattleModel(
        IClient client, IMainStateMachine places, INestedStateMachine windows, IStepQueueModel stepQueue,
        IQuestManager questManager, IInternalCharInfoWindowModel charInfoWindow, ISoundManagerReceiver soundManager, FrameClock clock,
        ClientSettings settings)
    {
        this.client = client;
        this.places = places;
        this.windows = windows;
        this.stepQueue = stepQueue;
        this.questManager = questManager;
        this.charInfoWindow = charInfoWindow;
        this.clock = clock;
        sounds = new BattleSounds(soundManager);
        log = settings.DeveloperTools ? new BattleTrace() : BattleDebugLog.Instance;
        windows.OnStateChanged += Windows_OnStateChanged;
    }

    public IReadOnlyModelItem<bool> BattleStarted => battleStarted;
    public IReadOnlyModelItem<bool> CreaturesVisibility => creaturesVisibility;
    public IReadOnlyModelItem<bool> IsBattleInitialized => isBattleInitialized;
    public IReadOnlyModelItem<IReadOnlyDictionary<CurrencyEnum, int>?> Reward => reward;
    public bool LeavesLoot { get; private set; }
    public IReadOnlyModelItem<string?> BackgroundKey => backgroundKey;
    public IReadOnlyModelItem<EnrageParams?> CurrentEnrage => currentEnrage;
    public IBattleProcessor<IFighterModel>? BattleProcess => processor;
    public BattleStateEnum BattleStateEnum { get; private set; }
    public float AttackDelay => constants.AttackDelay;
    public float DamageDisplaySpeed => constants.DamageDisplaySpeed;
    public float DelayBetweenSkillVFX => constants.DelayBetweenSkillVFX;
    public float PointerSpeed => constants.PointerSpeed;
    public float SkillTapTime => constants.SkillTapTime;

    private BattleProcessor<IFighterModel> Battle => processor ?? throw new InvalidOperationException("No battle is running");

    private IEnumerable<IFighterModel> AllCreatures => processor is null ? [] : processor.EnemiesSquad.Concat(processor.HeroesSquad);

    public void SetConstants(BattleConstants constants) => this.constants = constants;

    public void StartBattleInfo(
        IReadOnlyList<IFighterModel> monstersSquad, IReadOnlyList<IFighterModel> heroesSquad, ISerializableRandom serializableRandom,
        bool immortalHeroes, EnrageContainer enrage, string backgroundKey, BattleStateEnum battleStateEnum)
    {
        ClearBattle();
        processor = new(monstersSquad, heroesSquad, serializableRandom, immortalHeroes, enrage, log);
        sounds.SubscribeTo(processor);
        foreach (IFighterModel creature in AllCreatures)
        {
            creature.SetCreatureAsTargetInvoke += SetCreatureAsTarget;
            creature.ShowCreatureInfoInvoke += ShowCreatureInfo;
            creature.EndOfApplyAttackInvoke += ToEndApplySkill;
        }

        enrage.OnCurrentEnrageUpdate += () => currentEnrage.Set(enrage.CurrentEnrage);
        enrage.UpdateCurrentEnrage();

        this.backgroundKey.Set(backgroundKey);
        BattleStateEnum = battleStateEnum;
        battleStarted.Set(true);
        creaturesVisibility.Set(true);
        stepQueue.InitQueue([.. AllCreatures.Where(creature => creature.IsAlive.Value)]);

        // The battle begins when both the scene and the start data have been loaded, in any order.
        if (windows.CurrentState is BattleEntryState) InitializeBattleIsOver();
    }

    public void BattleSceneLoaded()
    {
        if (processor is not null) InitializeBattleIsOver();
    }

    public void Tick()
    {
        EndAutoControlDelay();
        PlayNextEffects();
    }

    public void FinalizationBattle()
    {
        Battle.IsOver(out bool isWin);
        stepQueue.ClearData();
        client.Session.BattleEnd(isWin, analyticsRequire: BattleStateEnum == BattleStateEnum.Map);
        creaturesVisibility.Set(false);
    }

    public void WinBattleResult(IReadOnlyDictionary<CurrencyEnum, int> reward, bool leavesLoot)
    {
        this.reward.Set(reward);
        LeavesLoot = leavesLoot;
        ShowResult(isWin: true, BattleFinalizationState.BattleVictory, BattleFinalizationState.ArenaBattleVictory);
    }

    public void LoseBattle() => ShowResult(isWin: false, BattleFinalizationState.BattleDefeat, BattleFinalizationState.ArenaBattleDefeat);

    public void BattleFinished()
    {
        battleStarted.Set(false);
        BattleStateEnum = BattleStateEnum.None;
    }

    public void SetCurrentGameState(StartScene scene)
    {
        gameState = scene;

        // If the scene of a battle was never loaded, its start data are deleted. Otherwise the next battle would use them.
        if (scene != StartScene.Battle && processor is not null && places.CurrentState is not IBattleState) ClearData();
    }

    public void CheckGameState()
    {
        (IStateMachine Machine, EventArgs Event) next = gameState switch
        {
            StartScene.Downtown => (places, BattleState.GoDowntown),
            StartScene.Map => (places, BattleState.GoMap),
            StartScene.Battle => (windows, BattleFinalizationAfterPendingState.ToBattle),
        };
        next.Machine.Event(next.Event);
    }

    public void ClearData()
    {
        ClearBattle();
        battleStarted.Set(false);
        heroesSkillSceneVFX.Set("");
        monstersSkillSceneVFX.Set("");
        currentEnrage.Set(null);
        backgroundKey.Set(null);
        isBattleInitialized.Set(false);
        creaturesVisibility.Set(false);
        stepQueue.ClearData();
    }

    private void InitializeBattleIsOver()
    {
        isBattleInitialized.Set(true);
        windows.Event(Battle.IsOver(out _) ? BattleEntryState.FinalizationBattle : BattleEntryState.BattleInitialized);
    }

    private void ShowResult(bool isWin, EventArgs onMap, EventArgs inArena)
    {
        backgroundKey.Set(null);
        if (BattleStateEnum == BattleStateEnum.Map)
        {
            questManager.SetBattleResult(isWin);
            windows.Event(onMap);
        }
        else if (BattleStateEnum == BattleStateEnum.Arena)
        {
            windows.Event(inArena);
        }
    }

    /// <summary>Deletes the creatures and the current turn, so that they do not affect the next battle.</summary>
    private void ClearBattle()
    {
        foreach (IFighterModel creature in AllCreatures)
        {
            creature.SetCreatureAsTargetInvoke -= SetCreatureAsTarget;
            creature.ShowCreatureInfoInvoke -= ShowCreatureInfo;
            creature.EndOfApplyAttackInvoke -= ToEndApplySkill;
            creature.Dispose();
        }

        processor = null;
        autocontrolDelayEndTime = null;
        skillApplyEnabled = false;
        ClearTurn();
    }

    private void Windows_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        if (toState.IsAssignableTo(typeof(IConnectionPendingState))) autocontrolDelayEndTime = null;
    }
}
