/*
 * Turns calls from the windows into server requests for forecasts and charge items, and publishes
 * the results as observable items. Connect must run before the map or the wallet is used, and
 * Initialize before a charge item is looked up. Analyze sends the squad's tactics and stores the
 * reply, on which the accept methods then act. Using or buying an item takes two steps: an Open
 * method remembers the key and raises a window event, then the confirmation state calls
 * UseChargeItem or BuyChargeItem, which read that key.
 */
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Common.Model.Connection;

namespace Brassfold.Cinderlot.Model.BattleAnalyzer;

/// <summary>Requests a forecast of a battle from the server and keeps it until the next encounter.</summary>
public sealed class BattleAnalyzerModel(
    ITacticsModelInternal tactics,
    IClient client,
    INestedStateMachine windows,
    IMainStateMachine places,
    IMessageInfo messageInfo,
    IMessageWithPriceInfo priceInfo,
    IConnectionExceptionHolder exceptionHolder,
    TimeProvider clock) : IBattleAnalyzerModel, IBattleAnalyzerModelInternal
{
    private readonly TimerModel battery = new(clock);
    private readonly ModelItem<IReadOnlyList<IChargeItemModel>?> chargeItems = new(null);
    private readonly PendingRequest buyingInProgress = new(client);
    private readonly PendingRequest acceptingInProcess = new(client);
    private readonly ModelItem<BattleAnalyzerStatus> condition = new(BattleAnalyzerStatus.NotAnalyzed);
    private readonly ModelItem<IReadOnlyList<IBattleAnalyzerHeroModel>?> heroes = new(null);
    private readonly ModelItem<IReadOnlyList<IBattleAnalyzerEnemyModel>?> enemies = new(null);
    private IMapModelInternal map = null!;
    private IWallet wallet = null!;
    private string selectedKey = "";

    public ITimerModel Timer => battery;
    public IReadOnlyModelItem<IReadOnlyList<IChargeItemModel>?> ChargeItems => chargeItems;
    public IReadOnlyModelItem<bool> BuyingInProgress => buyingInProgress;
    public IReadOnlyModelItem<bool> AcceptingInProcess => acceptingInProcess;
    public IReadOnlyModelItem<BattleAnalyzerStatus> Condition => condition;
    public IReadOnlyModelItem<IReadOnlyList<IBattleAnalyzerHeroModel>?> Heroes => heroes;
    public IReadOnlyModelItem<IReadOnlyList<IBattleAnalyzerEnemyModel>?> Enemies => enemies;
    public float FakeAnalyzeTime { get; private set; }

    /// <summary>
    /// Sets the map and the wallet. The analyzer and the map need each other, so their constructors cannot both request the other object.
    /// </summary>
    [Inject]
    public void Connect(IMapModelInternal map, IWallet wallet)
    {
        this.map = map;
        this.wallet = wallet;
    }

    public void Initialize(IReadOnlyList<ChargeItemModel> chargeModels, float fakeAnalyzeTime)
    {
        chargeItems.Set(chargeModels);
        FakeAnalyzeTime = fakeAnalyzeTime;
    }

    public void SetTimer(TimerInitializeData timer)
    {
        battery.Initialize(timer);
        // New charge lifts only the NoCharge status, so a finished forecast or a running request
        // keeps its own status.
        if (battery.IsActive && condition.Value == BattleAnalyzerStatus.NoCharge) condition.Set(BattleAnalyzerStatus.NotAnalyzed);
    }

    public void OperationDone() => buyingInProgress.Set(false);

    public void NoCharge() => condition.Set(BattleAnalyzerStatus.NoCharge);

    /// <summary>
    /// Returns before the reply arrives. An exception in AnalyzeAsync, such as from a reply with an
    /// unknown hero ID, goes to LoseConnection.
    /// </summary>
    public void Analyze(bool fromTutorial) => AnalyzeAsync(fromTutorial).ContinueWithCallbacks(null, LoseConnection);

    public void OpenUseChargeItemDialogue(string key, string[] argsForText)
    {
        selectedKey = GetChip(key).Key;
        messageInfo.ArgsForText = argsForText;
        messageInfo.Show("general_confirmation", "battle_analyzer_use_popup_text");
        windows.Event(BuyBattleAnalyzerState.UseConfirmationEvent);
    }

    public void OpenBuyChargeItemDialogue(string key, string[] argsForText)
    {
        // PriceOf also gives the amount that BuyChargeItem spends later, so both agree while the
        // charge items stay the same. It throws for an unknown key, before anything is stored or
        // shown.
        priceInfo.Price.Set(PriceOf(key));
        selectedKey = key;
        priceInfo.ArgsForText = argsForText;
        priceInfo.Show("general_confirmation", "battle_analyzer_buy_buypopup_text");
        windows.Event(BuyBattleAnalyzerState.BuyConfirmationEvent);
    }

    public void UseChargeItem()
    {
        client.Session.UseChargeItem(selectedKey);
        buyingInProgress.Set(true);
    }

    public void BuyChargeItem(BattleAnalyzeBuyPlace buyPlace)
    {
        // Spends first, because the request must carry the ID that Spend returns.
        long spendId = wallet.Spend(new Payment(PriceOf(selectedKey), Spendings.Expedition.BuyChargeItem));
        BattleAnalyzeBatteryStatus status = battery.IsActive ? BattleAnalyzeBatteryStatus.working : BattleAnalyzeBatteryStatus.empty;
        client.Session.BuyChargeItem(selectedKey, buyPlace, status, spendId);
        buyingInProgress.Set(true);
    }

    public void AcceptBattleResultButtonClick()
    {
        // Does nothing without a successful forecast, or if the player has already accepted it. The server would reject the request.
        if (acceptingInProcess.Value || condition.Value != BattleAnalyzerStatus.Success) return;

        // The list is not null here, because AnalyzeAsync fills it before it sets Success. An
        // empty list also leads to the confirmation, since All returns true for it.
        if (heroes.Value!.All(hero => hero.IsDead)) windows.Event(BattleAnalyzerState.LoseBattleConfirmationEvent);
        else AcceptBattleResult();
    }

    /// <summary>
    /// Called directly if a hero survives, otherwise by LoseBattleAcceptConfirmation. While the
    /// flag is true, further clicks on the accept button are ignored.
    /// </summary>
    public void AcceptBattleResult()
    {
        acceptingInProcess.Set(true);
        client.Session.AcceptBattleAnalyzer();
    }

    public void AcceptWinBattleResult()
    {
        acceptingInProcess.Set(false);
        windows.Event(BattleAnalyzerState.BattleAnalyzerWin);
    }

    /// <summary>
    /// A defeat changes the place in the main state machine, whereas a win raises an event for the
    /// nested windows, where BattleAnalyzerState moves on to CheckForLootState.
    /// </summary>
    public void AcceptLoseBattleResult()
    {
        acceptingInProcess.Set(false);
        places.Event(MapState.GoDowntown);
    }

    private async Task AnalyzeAsync(bool fromTutorial)
    {
        condition.Set(BattleAnalyzerStatus.GettingResult);
        // Copies the squad before the await, so that the reply is matched by ID with the heroes
        // that were sent, even if those on the map change meanwhile.
        IHero[] squad = [.. map.HeroesOnMap];
        Msg.AnalyzerResultResponse forecast = await client.Session.AnalyzeBattle([.. squad.Select(tactics.GetTactic)], fromTutorial);

        heroes.Set([.. forecast.Heroes.Select(prediction =>
            new BattleAnalyzerHeroModel(squad.First(hero => hero.Id == prediction.Id), prediction.Health))]);
        enemies.Set([.. forecast.Enemies.Select(ToEnemy)]);
        if (forecast.TimerUpdate is { } charge) SetTimer(charge);
        // Set last, so that whoever reacts to Success finds the heroes and enemies of this
        // forecast in place.
        condition.Set((BattleAnalyzerStatus)forecast.AnalyzeStatus);
    }

    private static BattleAnalyzerEnemyModel ToEnemy(Msg.AnalyzedEnemy enemy) =>
        new(enemy.AppearanceKey, enemy.Name, (RarityEnum)enemy.Rarity, enemy.IsDead);

    private void LoseConnection(Exception failure) => exceptionHolder.LoseConnection(failure, places);

    /// <summary>
    /// Before Initialize the list is null and counts as empty, so First throws, as it does for an
    /// unknown key.
    /// </summary>
    private IChargeItemModel GetChip(string key) => (chargeItems.Value ?? []).First(chip => chip.Key == key);

    private Price.Price PriceOf(string key) => Price.Price.InHardCurrency(GetChip(key).BuyoutCost);
}
