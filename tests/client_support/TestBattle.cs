using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.ViewModel.Battle;
using MonsterChip = Brassfold.Cinderlot.Lib.Model.MonsterChip;
using Replica = Brassfold.Cinderlot.Model.Shared.Battle.BattleProcessor<Brassfold.Cinderlot.Lib.Model.BattleModel.FightCreatureModel>;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Starts and plays battles of a test client. After each turn, the battle waits until a view has drawn the turn order. This class reports
/// that the turn order is drawn, so no view is needed.
/// </summary>
public sealed class TestBattle(TestClient game)
{
    private const double LongFrame = 0.3;

    public IBattleModel Model => game.Get<IBattleModel>();
    public IReadOnlyList<IHeroViewModel> Heroes => game.Get<IHeroesSquadViewModel>().Squad.Value!;
    public IReadOnlyList<IMonsterViewModel> Monsters => game.Get<IMonsterSquadViewModel>().Monsters.Value!;

    /// <summary>The server's copy of the battle.</summary>
    public Replica OnServer => game.OnServer.Battle.BattleProcess!;

    public bool IsDecided => game.Window is IResultState or IBattleResultState;

    /// <summary>Puts an enemy squad next to the car. If the player is in town, first starts a trip with up to four heroes.</summary>
    public TestBattle PlaceEnemies(string squadKey)
    {
        if (game.Place is DowntownState) Depart();

        game.Settle();
        var map = game.OnServer.Map.MapInfo!;
        Int2 beside = map.PlayerPosition with { y = map.PlayerPosition.y + 1 };
        map.Monsters.Insert(0, new MonsterChip(squadKey, false, Lib.Storage.Maps.ThreatLevelEnum.Low, beside));
        game.Session.StartFight();
        return this;
    }

    /// <summary>Opens the battle analyzer, as the map does when the car meets a squad.</summary>
    public TestBattle OpenAnalyzer(string squadKey)
    {
        PlaceEnemies(squadKey);
        game.Get<IBattleAnalyzerModel>().Analyze(fromTutorial: false);
        game.Get<INestedStateMachine>().Event(MapState.ToBattleAnalyzerWithAnimation);
        game.Get<INestedStateMachine>().Event(MapWaitAnimationState.AnimationDone);
        game.Settle();
        return this;
    }

    /// <summary>Starts a battle and runs until it waits for the turn order to be drawn for the first time.</summary>
    public TestBattle Attack(string squadKey)
    {
        PlaceEnemies(squadKey);
        game.Get<IMapModel>().StartFight();
        game.RunUntil<UpdateQueueViewState>();
        return this;
    }

    public TestBattle Auto(bool enabled = true)
    {
        foreach (IHeroViewModel hero in Heroes) hero.SetAutoBattle(enabled);
        return this;
    }

    public void PlayUntil<TState>() => PlayUntil(() => game.Window is TState);

    /// <summary>
    /// Plays the battle until a condition is met. Fails if the next turn does not belong to the first creature in the turn order.
    /// </summary>
    /// <param name="condition">Checked before each frame.</param>
    /// <param name="playersTurn">Runs whenever the battle waits for the player.</param>
    public void PlayUntil(Func<bool> condition, Action? playersTurn = null) => game.RunUntil(() =>
    {
        for (int frame = 0; frame < 50 && !condition(); frame++)
        {
            if (game.Window is UpdateQueueViewState) EndQueueUpdate();
            else if (game.Window is UserSelectSkillState) playersTurn?.Invoke();
            else game.Stage.Step(LongFrame);
        }

        return condition();
    });

    /// <summary>Lets the AI play the heroes until the result is shown. Returns whether the heroes have won.</summary>
    public bool Fight()
    {
        Auto().PlayUntil(() => IsDecided);
        return game.Window is IVictoryState or IBattleVictoryState;
    }

    /// <summary>Makes every enemy die on its next turn, for tests that need a victory.</summary>
    public TestBattle KillEnemies()
    {
        ChangeOnServer(battle =>
        {
            foreach (var enemy in battle.EnemiesSquad) AddEffect(enemy, EffectTypeEnum.Dmg_Timed, amount: 1_000_000);
        });
        return this;
    }

    /// <summary>Skips every turn of the heroes until they are defeated.</summary>
    public void Surrender() => Auto(false).PlayUntil(() => IsDecided, game.Get<ISkillsPanelViewModel>().ClickOnSkipStepView);

    /// <summary>Closes the result of a battle on the map and runs until the map or the town is shown. The loot is lost.</summary>
    public void Leave()
    {
        if (game.Window is IVictoryState)
        {
            game.Settle();
            game.OnServer.Loot.Clear();
            game.Get<IVictoryViewModel>().Close();
            game.RunUntil<OnMapState>();
        }
        else
        {
            game.Get<IDefeatViewModel>().Close();
            game.RunUntil<DowntownState>();
        }
    }

    /// <summary>
    /// Cuts the connection before the game shows a battle that the server has already started. After the reconnect, the game must be loaded
    /// again. This method does so and runs until the battle is shown.
    /// </summary>
    public void CutAndReload()
    {
        game.Connection.Cut();
        game.RunUntil<IConnectionLostState>();
        game.RunFor(TimeSpan.FromSeconds(0.3));
        game.Get<IMainStateMachine>().Event(ConnectionLostState.Reconnect);
        game.RunUntil<UpdateQueueViewState>();
    }

    /// <summary>Changes the battle on the server. The client receives the change when it reconnects.</summary>
    public void ChangeOnServer(Action<Replica> change)
    {
        game.Settle();
        change(OnServer);
        game.CutAndReconnect();
    }

    /// <summary>Adds an effect to a creature in the server's battle.</summary>
    public void AddEffect(
        FightCreature<Lib.Model.Creature> creature, EffectTypeEnum type, decimal amount = 0,
        EffectReleaseTime time = EffectReleaseTime.StepStart, StatType stat = StatType.PhysicalResistance) =>
        creature.AddLastingSkillEffect(SkillEffectInstanceFactory.GenerateSkillEffectInstance(
            -amount, "rigged", type, stat, 0, 4, time, false, OnServer.EnrageContainer, ""));

    private void EndQueueUpdate()
    {
        IFighterModel? foreseen = game.Get<IStepQueueViewModel>().UpdateView.Value is [var first, ..] ? first.CurrentCreature : null;
        IFighterModel? next = null;
        void Note(IFighterModel? creature) => next ??= creature;

        Model.CurrentActiveCreature.Bind(Note);
        game.Get<IBattleViewModel>().QueueUpdateIsOver();
        Model.CurrentActiveCreature.Unbind(Note);
        if (next is not null) Assert.Same(foreseen, next);
    }

    public void Depart(string place = "location_greatplains")
    {
        game.Get<IMainStateMachine>().Event(DowntownState.OpenExpedition);
        game.Get<IMainStateMachine>().Event(SelectLocationState.GoToMap);
        game.Session.GoOnMap(place, 0, [.. game.Get<ITavernModel>().FreeHeroes.Take(4).Select(hero => hero.Id)]);
        game.RunUntil<OnMapState>();
    }
}
