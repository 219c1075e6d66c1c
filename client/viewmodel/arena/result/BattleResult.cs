using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Creatures.Monster;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.ViewModel.HeroCard;

namespace Brassfold.Cinderlot.ViewModel.Arena;

public interface IBattleResult : IInteractableViewModel
{
    /// <summary>Raised after <see cref="Leagues"/> and <see cref="LeaguesProgress"/> were replaced.</summary>
    event Action OnLeaguesUpdate;

    IReadOnlyModelItem<int> Elo { get; }
    IReadOnlyModelItem<int> EloDelta { get; }
    ILeagues? Leagues { get; }
    IReadOnlyCollection<ILeagueProgress>? LeaguesProgress { get; }
    IReadOnlyModelItem<bool> Victory { get; }
    IReadOnlyModelItem<int> VictoryTokens { get; }
    IReadOnlyModelItem<ISquad?> EnemySquad { get; }
    IReadOnlyModelItem<ISquad?> PlayerSquad { get; }
    IReadOnlyModelItem<bool> CalibrationCompleted { get; }

    void Close();
}

/// <summary>View-model of the result window after an arena battle. The results arrive shortly after the window has opened.</summary>
public sealed class BattleResult : NestedStateMachineViewModel<IBattleResultState>, IBattleResult
{
    private readonly IArenaModel arena;
    private readonly IBattleModel battle;
    private readonly IMainStateMachine places;
    private readonly IPlayerInfoModel playerInfo;
    private readonly ModelItem<int> elo = new(0);
    private readonly ModelItem<int> eloDelta = new(0);
    private readonly ModelItem<bool> victory = new(false);
    private readonly ModelItem<int> victoryTokens = new(0);
    private readonly ModelItem<ISquad?> enemySquad = new(null);
    private readonly ModelItem<ISquad?> playerSquad = new(null);

    public BattleResult(
        IReadOnlyNestedStateMachine windows, IArenaModel arena, IBattleModel battle, IMainStateMachine places,
        IPlayerInfoModel playerInfo, ICalibration calibration) : base(windows)
    {
        this.arena = arena;
        this.battle = battle;
        this.places = places;
        this.playerInfo = playerInfo;
        CalibrationCompleted = calibration.FadeCompleted;
        Bind(arena.BattleResult, ArenaModel_OnBattleResultChanged);
    }

    public event Action? OnLeaguesUpdate;

    public IReadOnlyModelItem<int> Elo => elo;
    public IReadOnlyModelItem<int> EloDelta => eloDelta;
    public ILeagues? Leagues { get; private set; }
    public IReadOnlyCollection<ILeagueProgress>? LeaguesProgress { get; private set; }
    public IReadOnlyModelItem<bool> Victory => victory;
    public IReadOnlyModelItem<int> VictoryTokens => victoryTokens;
    public IReadOnlyModelItem<ISquad?> EnemySquad => enemySquad;
    public IReadOnlyModelItem<ISquad?> PlayerSquad => playerSquad;
    public IReadOnlyModelItem<bool> CalibrationCompleted { get; }

    public void Close() => places.Event(BattleState.GoDowntownFromArena);

    private void ArenaModel_OnBattleResultChanged(ArenaBattleResult result)
    {
        if (result == default || battle.BattleProcess is not { } squads) return;

        elo.Set(result.Elo);
        eloDelta.Set(result.EloDelta);
        victory.Set(result.Victory);
        victoryTokens.Set(result.VictoryTokens);
        enemySquad.Set(new Squad(
            result.EnemyNickname, [.. squads.EnemiesSquad.Select(enemy => new EnemyHeroViewModel((IEnemy)enemy.CreatureModel))]));
        playerSquad.Set(new Squad(
            playerInfo.Name.Value ?? "", [.. squads.HeroesSquad.Select(hero => new HeroViewModel((IHero)hero.CreatureModel))]));

        var change = new LeagueChange(result, arena.Leagues, arena.SuperLeagues);
        LeaguesProgress = change.Progress;
        Leagues = new Leagues(change.VisibleLeagues, change.Progress[0].LeagueKey);
        OnLeaguesUpdate?.Invoke();
    }
}
