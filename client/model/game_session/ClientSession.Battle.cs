using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    /// <summary>Starts the battle that is waiting on the map. If the server has no battle, the task fails.</summary>
    Task InitializeBattleOnMapData();

    void BattleTurn(
        bool skipStep, ulong activeCreatureId, IReadOnlyDictionary<ulong, decimal> heroesValidate,
        IReadOnlyDictionary<ulong, decimal> enemiesValidate, string skillKey, ulong selectedTargetId, bool selectedTargetIsAlly);

    void BattleEnd(bool isWin, bool analyticsRequire);

    void ChangeAutoControlHero(ulong heroId, bool value);
}

public sealed partial class ResponseHandlerModel
{
    public IBattleModelInternal BattleModel => Get<IBattleModelInternal>();
    public IStepQueueModelInternal StepQueueModel => Get<IStepQueueModelInternal>();
}

public sealed partial class ClientSession
{
    private const int NoCar = -1;

    private IReadOnlyList<IHero> heroesInCombat = [];
    private string? enemySquadKey;

    public async Task InitializeBattleOnMapData()
    {
        decimal power = CarOnMap.ReservedHeroes.Sum(hero => hero.Power.Value);
        Msg.BattleInitData init = await ExecuteAsync(Calls.StartMapBattle, power);

        // If the client ignored this response, the player would stay on an empty battlefield forever.
        if (!init.Success) throw new InvalidOperationException("The server has no battle to start");
        InitializeBattle(init);
    }

    public void BattleTurn(
        bool skipStep, ulong activeCreatureId, IReadOnlyDictionary<ulong, decimal> heroesValidate,
        IReadOnlyDictionary<ulong, decimal> enemiesValidate, string skillKey, ulong selectedTargetId, bool selectedTargetIsAlly)
    {
        var turn = new Msg.BattleTurnRequest
        {
            SkipStep = skipStep,
            ActiveCreatureId = activeCreatureId,
            SkillKey = skillKey,
            SelectedTargetId = selectedTargetId,
            SelectedTargetIsAlly = selectedTargetIsAlly,
        };
        foreach ((ulong id, decimal health) in heroesValidate) turn.HeroesValidate.Add(id, health);
        foreach ((ulong id, decimal health) in enemiesValidate) turn.EnemiesValidate.Add(id, health);
        Send(Calls.BattleTurn, turn);
    }

    public void ChangeAutoControlHero(ulong heroId, bool value) =>
        Send(Calls.ChangeAutoControlHero, new Msg.ChangeAutoControlRequest(heroId, value));

    public void BattleEnd(bool isWin, bool analyticsRequire)
    {
        Send(Models.BattleModel.BattleStateEnum == BattleStateEnum.Arena ? Calls.ArenaBattleEnd : Calls.BattleEnd, isWin);
        if (!analyticsRequire) return;

        OxmireAnalytics.Report(() => new PopularitySquadInfo(
            LocationKey, enemySquadKey, (int)heroesInCombat.Sum(hero => hero.Power.Value), isWin,
            heroesInCombat.Select(hero => new PopularitySquadInfo.Hero(hero.Class.Value, hero.Rarity, hero.Level.Value))));
    }

    [RemotingMethod(nameof(Pushes.BattleEndResult))]
    public void BattleEndResult(Msg.BattleEndResponse result)
    {
        HandleDeadHeroes(result);
        if (result.WinResult is { } win) WinBattle(win);
        if (result.LostResult is { } loss) LoseBattle(loss, result.CarIndex);
    }

    [RemotingMethod(nameof(Pushes.HandlePowerCheckException))]
    public void HandlePowerCheckException(Msg.CheckException report) => Log.Error($"{report.Message}\nClient data:\n{logIfError}");

    private void SetBattleStartData(Msg.BattleConstantsMessage times)
    {
        Models.BattleModel.SetConstants(new BattleConstants(
            times.AttackDelay, times.DamageDisplaySpeed, times.DelayBetweenSkillVFX, times.PointerSpeed,
            times.CombatFakeWaitMin, times.CombatFakeWaitMax, times.SkillTapTime));
        Models.StepQueueModel.SetConstants(new StepQueueConstants(
            times.DeadHeroIconsAnimationDelay, times.MoveHeroIconsToQueueEndDelay, times.MarkingIconsDelay,
            times.FinalSortingDelay, times.CreatureIconOffsetDuration));
    }

    /// <summary>
    /// Creates both squads and starts the battle. The squads keep the order of the message, because the random draws depend on it.
    /// </summary>
    private void InitializeBattle(Msg.BattleInitData init)
    {
        heroesInCombat =
        [
            .. init.HeroesData.Select(data =>
                FindHero(data.Id) ?? throw new InvalidOperationException($"Hero with id: {data.Id} not found")),
        ];
        enemySquadKey = init.SquadKey;

        EnrageContainer enrage = FightCreatureFactory.CreateEnrage(init);
        IFighterModel[] heroes =
        [
            .. init.HeroesData.Zip(heroesInCombat, (data, hero) =>
                FightCreatureFactory.Create(data, hero, Models.TacticsModel.GetTactic(hero), enrage)),
        ];
        IFighterModel[] enemies = [.. init.EnemiesData.Select(data => FightCreatureFactory.Create(data, Models.CreatureConstants, enrage))];

        var kind = (BattleStateEnum)init.BattleState;
        var random = new SerializableRandom(init.RandomSeed, init.RandomStep);
        Models.BattleModel.StartBattleInfo(enemies, heroes, random, init.TutorialLocation, enrage, init.BackgroundKey, kind);
        if (kind == BattleStateEnum.Arena) CountArenaBattle(init.RealEnemy);
    }

    /// <summary>Finds a hero who is free or in a car. Heroes in the hospital are not found, because they cannot fight.</summary>
    private IHero? FindHero(ulong heroId) => Models.TavernModel.FreeHeroes
        .Concat(Models.GarageModel.AllCars.SelectMany(car => car.ReservedHeroes))
        .FirstOrDefault(hero => hero.Id == heroId);

    private void HandleDeadHeroes(Msg.BattleEndResponse result)
    {
        if (result.DeadHeroes.Count > 0) Models.GarageModel.RemoveHeroesFromCar(result.CarIndex, result.DeadHeroes);
    }

    private void WinBattle(Msg.BattleWin win)
    {
        if (Models.BattleModel.BattleStateEnum == BattleStateEnum.Map)
        {
            WinOnMap(win);
            OxmireAnalytics.Report(() =>
                from hero in heroesInCombat
                from item in hero.Equipment.Values
                select new PopularityEquipment(hero.Key, item.Slot, item.Key, item.Rarity, []));
        }

        Models.BattleModel.WinBattleResult(win.CurrencyReward.KeyedBy<CurrencyEnum, int>(), win.LeavesLoot);
        TakeDailyReward(win);
    }

    private void LoseBattle(Msg.BattleLost loss, int carIndex)
    {
        LoseCar(loss, carIndex);
        if (carIndex != NoCar) OxmireAnalytics.Report(() => new BehaviourDefeatTracker(enemySquadKey));
        Models.BattleModel.LoseBattle();
    }

    /// <summary>Applies a victory to the expedition. The player has fought the battle or accepted its forecast.</summary>
    private void WinOnMap(Msg.BattleWin win)
    {
        if (win.MonsterPosition is { } position) Models.MapModel.RemoveMonster(new Int2(position.X, position.Y));

        CarOnMap.Trunk.AddSoft(win.CurrencyReward.GetValueOrDefault((int)CurrencyEnum.Soft));
        CarOnMap.Trunk.AddExp(win.CurrencyReward.GetValueOrDefault((int)CurrencyEnum.Exp));
        CarOnMap.SetHeroesHealth(win.NewHeroesHealth.ToDictionary(hero => hero.Key, hero => (decimal)hero.Value));
    }

    private void LoseCar(Msg.BattleLost loss, int carIndex)
    {
        if (carIndex != NoCar) Models.GarageModel.CarLose(carIndex);
        Models.PlayerResourcesModel.AddResources(ResourceEnum.Fuel, loss.FuelLeft, force: false);
    }

    private void TakeDailyReward(Msg.BattleWin win)
    {
        if (win.DailyRewardInfo is { } daily) Models.ArenaModel.DailyRewardUpdateInfo(daily.DailyWinsAmount, daily.DailyRewardTaken);
        ChangeItemsContainer(Models.WarehouseModel, win.InventoryChangedItems);
        if (win.RewardItemToShow is { } chest)
            Models.RewardModel.AddRewardToQueue(new RewardArgs(RewardSourceEnum.WinBattle) { Items = [ItemFactory.GetItem(chest)] });
    }
}
