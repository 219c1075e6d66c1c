using Brassfold.Cinderlot.Lib.Common.V1;
using Brassfold.Cinderlot.Lib.Model.Arena;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Starts and ends arena battles.
public partial class ServerSession
{
    // The squad against which other players will fight in the arena. The next save publishes it.
    private IReadOnlyList<ArenaEnemy>? defenders;

    private Arena Arena => modelPlayer.Arena;

    [RemotingMethod(nameof(Calls.StartPvp))]
    public async Task<Msg.StartPvpResponse> StartPvp(Msg.StartPvpRequest request)
    {
        Battle battle = modelPlayer.Battle;
        if (battle.IsRunning) throw new InvalidOperationException("Another battle is running");

        Hero[] heroes = GetPvpSquad(request);
        if (!wallet.CanPay(Arena.EntryPrice)) throw new InvalidOperationException($"Not enough {ResourceEnum.ArenaInterst} resource");

        SeasonTimerTick();
        var matchmaker = new Matchmaker(Arena, Context.DataLayer, modelPlayer.IdGenerator, random, stuff);
        Opponent opponent = await matchmaker.FindOpponentAsync(heroes, modelPlayer.AllHeroes);
        wallet.Pay(Arena.EntryPrice, "Arena entry");

        foreach (Hero hero in heroes)
            hero.Reset();
        battle.HeroesForSave =
            [.. heroes.Select(hero => ArenaProfiles.GetHero(hero, Tactics.Read(CellsOf(hero))))];
        battle.EnemyElo = opponent.Elo;
        battle.EnemyNickname = opponent.Nickname;
        battle.EnemyIsReal = opponent.IsReal;
        battle.BackgroundKey = Battle.ArenaBackgroundKey;

        Msg.BattleInitData start = StartBattle(heroes, opponent.Squad, Battle.ArenaEnrageKey, BattleStateEnum.Arena, false, "arena");
        return new Msg.StartPvpResponse(start, PriceMessageFactory.Create(Arena.EntryPrice));

        IEnumerable<Msg.CellBehaviourResponse> CellsOf(Hero hero) =>
            Tactics.Find(request.HeroesTactics, hero.Class, hero.SelectedTactic)?.Cells ?? [];
    }

    [RemotingMethod(nameof(Calls.ArenaBattleEnd))]
    public async Task ArenaBattleEnd(bool isWin)
    {
        if (modelPlayer.Battle.BattleState != BattleStateEnum.Arena) throw new InvalidOperationException("Battle isn't in arena state");

        Send(Pushes.ArenaBattleEndResult, await ArenaBattleEndAndGetResponse(isWin));
    }

    private async Task<Msg.ArenaBattleEndResponse> ArenaBattleEndAndGetResponse(bool isWin)
    {
        int eloBefore = Arena.Elo;
        RatingType typeBefore = Arena.GetCurrentRatingType;
        CurrentLeague leagueBefore = Arena.CurrentLeague;
        Msg.BattleEndResponse battleEnd = CurrentBattleContext.BattleEnd(isWin);
        try
        {
            await UpdateLeague();
        }
        catch (Exception error) when (IsTransient(error))
        {
            // This error must not end the request, because the battle is already counted and its reward must be paid. The league is updated
            // after the next battle or at the next login.
            log.Warn($"The league of player {player.Id} was not updated after an arena battle: {error.Message}");
        }

        int tokens = isWin ? Arena.CurrentLeague.BaseReward : 0;
        modelPlayer.Currencies.Add(CurrencyEnum.VictoryToken, tokens, out _);

        // The next save publishes this squad and the new rating together with the end of the battle. Otherwise, the player could fight the
        // same battle again after a crash.
        defenders = modelPlayer.Battle.HeroesForSave;
        RequestCheckpoint();

        return new Msg.ArenaBattleEndResponse
        {
            BattleEnd = battleEnd,
            Rating = GetRatingResponse(),
            EloDelta = Arena.Elo - eloBefore,
            VictoryTokens = tokens,
            EnemyNickname = modelPlayer.Battle.EnemyNickname,
            PreviousLeaguePriority = leagueBefore.Priority,
            TakenLeaguePriority = Arena.CurrentLeague.Priority,
            StayInSuperLeague = typeBefore == RatingType.SuperLeague && Arena.GetCurrentRatingType == RatingType.SuperLeague,
        };
    }

    private Hero[] GetPvpSquad(Msg.StartPvpRequest request)
    {
        Hero[] heroes = [.. request.HeroesId.Select(modelPlayer.FindHero)];
        if (heroes.Sum(hero => hero.PowerValue) != (decimal)request.SquadPower)
            throw new InvalidOperationException("Start arena battle power mismatch");
        if (heroes.Length != Squads.Size || heroes.Distinct().Count() != Squads.Size)
            throw new ArgumentException("4 heroes required to start pvp");

        // Heroes are healed when they enter the arena. Without this check, players could heal the crew of an expedition for free.
        if (modelPlayer.Map.Current is { } map && heroes.Any(modelPlayer.Garage.CarOf(map).ReservedHeroes.Contains))
            throw new InvalidOperationException("Heroes on an expedition cannot enter the arena");
        return heroes;
    }
}
