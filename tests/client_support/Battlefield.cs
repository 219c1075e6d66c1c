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

/// <summary>Takes a test client into battles, and stands in for the strip of portraits, which a battle waits for after each turn.</summary>
public sealed class Battlefield(TestClient game)
{
    private const double LongFrame = 0.3;

    public IBattleModel Model => game.Get<IBattleModel>();
    public IReadOnlyList<IHeroViewModel> Heroes => game.Get<IHeroesSquadViewModel>().Squad.Value!;
    public IReadOnlyList<IMonsterViewModel> Monsters => game.Get<IMonsterSquadViewModel>().Monsters.Value!;

    /// <summary>The same battle as the server plays it.</summary>
    public Replica OnServer => game.OnServer.Battle.BattleProcess!;

    public bool IsDecided => game.Window is IResultState or IBattleResultState;

    /// <summary>Drives the heroes at home onto a map, unless a car is out, and names a squad beside the car as their opponent.</summary>
    public Battlefield Face(string squadKey)
    {
        if (game.Place is DowntownState) Depart();

        game.Settle();
        var map = game.OnServer.Map.MapInfo!;
        Int2 beside = map.PlayerPosition with { y = map.PlayerPosition.y + 1 };
        map.Monsters.Insert(0, new MonsterChip(squadKey, false, Lib.Storage.Maps.ThreatLevelEnum.Low, beside));
        game.Session.StartFight();
        return this;
    }

    /// <summary>Opens the window in which the fight can be foreseen, as the map does when the car runs into a squad.</summary>
    public Battlefield Consider(string squadKey)
    {
        Face(squadKey);
        game.Get<IBattleAnalyzerModel>().Analyze(fromTutorial: false);
        game.Get<INestedStateMachine>().Event(MapState.ToBattleAnalyzerWithAnimation);
        game.Get<INestedStateMachine>().Event(MapWaitAnimationState.AnimationDone);
        game.Settle();
        return this;
    }

    /// <summary>Runs until the portraits are first drawn.</summary>
    public Battlefield Attack(string squadKey)
    {
        Face(squadKey);
        game.Get<IMapModel>().StartFight();
        game.RunUntil<UpdateQueueViewState>();
        return this;
    }

    public Battlefield Auto(bool enabled = true)
    {
        foreach (IHeroViewModel hero in Heroes) hero.SetAutoBattle(enabled);
        return this;
    }

    public void PlayUntil<TState>() => PlayUntil(() => game.Window is TState);

    /// <summary>Plays on in long frames, and fails if a turn goes to anybody but the first of the portraits.</summary>
    /// <param name="condition">Asked before each frame.</param>
    /// <param name="playersTurn">What the player does whenever the battle waits for him.</param>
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

    /// <summary>Runs until the result window, with the AI playing the heroes; returns whether they have won.</summary>
    public bool Fight()
    {
        Auto().PlayUntil(() => IsDecided);
        return game.Window is IVictoryState or IBattleVictoryState;
    }

    /// <summary>Lets every enemy fall at his next turn, for whoever needs a sure victory.</summary>
    public Battlefield Doom()
    {
        Rig(battle =>
        {
            foreach (var enemy in battle.EnemiesSquad) Afflict(enemy, EffectTypeEnum.Dmg_Timed, amount: 1_000_000);
        });
        return this;
    }

    /// <summary>Skips every turn of the heroes until they have fallen.</summary>
    public void Surrender() => Auto(false).PlayUntil(() => IsDecided, game.Get<ISkillsPanelViewModel>().ClickOnSkipStepView);

    /// <summary>Closes the result of a map battle and runs until the map or the town is back. The loot is left lying.</summary>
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

    /// <summary>Cuts the line, waits until the game has given up, and loads it again into the battle.</summary>
    public void CutAndReload()
    {
        game.Line.Cut();
        game.RunUntil<IConnectionLostState>();
        game.Linger(TimeSpan.FromSeconds(0.3));
        game.Get<IMainStateMachine>().Event(ConnectionLostState.Reconnect);
        game.RunUntil<UpdateQueueViewState>();
    }

    /// <summary>Changes the battle on the server, from where a reconnect brings it to the client.</summary>
    public void Rig(Action<Replica> change)
    {
        game.Settle();
        change(OnServer);
        game.CutAndReconnect();
    }

    /// <summary>Lays an effect on a creature of the server's battle.</summary>
    public void Afflict(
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
