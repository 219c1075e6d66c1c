using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Predicts map battles. The player can accept the predicted result instead of fighting.
public partial class ServerSession
{
    private BattleAnalyzer Analyzer => modelPlayer.BattleAnalyzer;

    [RemotingMethod(nameof(Calls.UseChargeItem))]
    public void UseChargeItem(string key)
    {
        BattleAnalyzerCharges charge = FindCharge(key);
        modelPlayer.Inventory.Take(key, 1, out ItemsHolder.TakeResult taken);
        Analyzer.AddActivityTime(charge.BonusTime);

        var change = ItemsHolderChangeMessageFactory.Create(stuff, taken);
        Send(Pushes.UseChargeItemResponse, new Msg.UseChargeItemResponse(change, TimerMessageFactory.Create(Analyzer.Timer)));
    }

    [RemotingMethod(nameof(Calls.BuyChargeItem))]
    public Msg.BuyChargeItemResponse BuyChargeItem(string key)
    {
        BattleAnalyzerCharges charge = FindCharge(key);
        Price price = PriceFactory.Create(CurrencyEnum.Hard, charge.BuyoutCost);
        if (!wallet.CanPay(price)) throw new InvalidOperationException("Not enough currency");

        wallet.Pay(price, "Buy charge item");
        Analyzer.AddActivityTime(charge.BonusTime);
        return new Msg.BuyChargeItemResponse(PriceMessageFactory.Create(price), TimerMessageFactory.Create(Analyzer.Timer));
    }

    [RemotingMethod(nameof(Calls.AnalyzeBattle))]
    public Msg.AnalyzerResultResponse AnalyzeBattle(Msg.AnalyzeRequest request)
    {
        (MonsterChip monster, Heroes crew) = GetEncounter() ?? throw new InvalidOperationException("There is no battle to analyze");

        // The tutorial gives the player some free time with the battle analyzer. If he repeats the tutorial, he does not get it again.
        bool gift = request.FromTutorial && !Analyzer.TutorialPassed;

        // If the battle has already begun, a forecast would give the player a second attempt.
        bool canAnalyze = (gift || Analyzer.IsActive) && !modelPlayer.Battle.IsRunning;

        // If the request lacks a tactic, the simulation throws an exception. It therefore runs before the player gets the free minutes.
        Replica? outcome = canAnalyze
            ? Forecast.Play(crew, GenerateMonstersSquad(monster.Key), request.HeroesTactics, Analyzer.Random.Clone(), stuff)
            : null;
        if (gift)
        {
            Analyzer.AddActivityTime(stuff.GlobalVariables.BattleAnalyzer.TutorialFreeTime);
            Analyzer.TutorialPassed = true;
        }

        if (!canAnalyze) return GetEnemySquadInfo(monster, crew);

        Analyzer.AnalyzerResult = outcome is null ? null : new AnalyzedBattle(outcome, monster);
        Msg.TimerMessage? freeTime = gift ? TimerMessageFactory.Create(Analyzer.Timer) : null;
        if (outcome is null)
            return new Msg.AnalyzerResultResponse { AnalyzeStatus = (int)BattleAnalyzerStatus.Failed, TimerUpdate = freeTime };

        // A battle sorts its fighters by speed. The response restores the original order: heroes by seat, enemies as in the tables.
        List<ulong> heroIds = [.. crew.Select(hero => hero.Id)];
        outcome.IsOver(out bool win);
        return new Msg.AnalyzerResultResponse(
            (int)BattleAnalyzerStatus.Success, win,
            outcome.HeroesSquad.OrderBy(hero => heroIds.IndexOf(hero.CreatureModel.Id))
                .Select(hero => new Msg.AnalyzedHero(hero.CreatureModel.Id, hero.Health)),
            outcome.EnemiesSquad.OrderBy(enemy => enemy.CreatureModel.Id)
                .Select(enemy => DescribeAnalyzed(enemy.CreatureModel, isDead: !enemy.IsAlive)),
            freeTime);
    }

    [RemotingMethod(nameof(Calls.AcceptBattleAnalyzer))]
    public void AcceptBattleAnalyzer()
    {
        if (Analyzer.AnalyzerResult is not { } analyzed || GetEncounter() is not var (monster, crew) || !analyzed.AppliesTo(monster, crew))
            throw new InvalidOperationException("Analyzed battle was not found");

        Msg.BattleEndResponse response = MapBattleEnd(analyzed.Outcome);
        Analyzer.Random = new SerializableRandom(random.Next(), step: 0);
        Send(Pushes.AcceptBattleAnalyzerResult, response);
    }

    private static Msg.AnalyzedEnemy DescribeAnalyzed(Creature enemy, bool isDead) =>
        new(enemy.Key, enemy.AppearanceKey, enemy.Name, (int)enemy.Rarity, isDead);

    private Msg.BattleAnalyzerStartData GetBattleAnalyzerStartData()
    {
        IEnumerable<Msg.ChargeItem> charges =
            from charge in stuff.Get<BattleAnalyzerCharges>()
            let item = stuff.Get<StuffQuestItems>().Row(charge.Key)
            select new Msg.ChargeItem(charge.Key, (int)item.Rarity, item.GraphicsKey, charge.BonusTime, charge.BuyoutCost);
        return new(charges, TimerMessageFactory.Create(Analyzer.Timer), stuff.GlobalVariables.BattleAnalyzer.FakeAnalyzeTime);
    }

    private BattleAnalyzerCharges FindCharge(string key) =>
        stuff.Get<BattleAnalyzerCharges>().Find(key) ?? throw new ArgumentException("No one charge item with key - " + key);

    /// <summary>
    /// The monsters that the player has encountered and the crew that faces them. Null if there are no monsters, or if the car has driven
    /// on or left the map.
    /// </summary>
    private (MonsterChip Monster, Heroes Crew)? GetEncounter() =>
        modelPlayer is { Map.Current: { } map, Battle.Monster: { } monster } && map.IsWithinReach(monster)
            ? (monster, modelPlayer.Garage.CarOf(map).ReservedHeroes)
            : null;

    private Msg.AnalyzerResultResponse GetEnemySquadInfo(MonsterChip monster, Heroes crew) => new()
    {
        AnalyzeStatus = (int)BattleAnalyzerStatus.NotAnalyzed,
        Heroes = { crew.Select(hero => new Msg.AnalyzedHero(hero.Id, hero.Health)) },
        Enemies =
        {
            MonsterSquads.GetMonstersParams(monster.Key, modelPlayer.ABTesting, stuff).Select(member =>
                new Msg.AnalyzedEnemy(member.Params.Key, member.Params.Base, member.Params.Key, (int)RarityEnum.None, false)),
        },
    };
}
