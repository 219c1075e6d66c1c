using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Tavern;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    Task<Msg.AnalyzerResultResponse> AnalyzeBattle(IEnumerable<ITacticModel> tactics, bool fromTutorial);

    void UseChargeItem(string key);

    void BuyChargeItem(string key, BattleAnalyzeBuyPlace buyPlace, BattleAnalyzeBatteryStatus batteryStatus, long spendId);

    void AcceptBattleAnalyzer();
}

public sealed partial class ResponseHandlerModel
{
    public IBattleAnalyzerModelInternal BattleAnalyzerModel => Get<IBattleAnalyzerModelInternal>();
}

public sealed partial class ClientSession
{
    public Task<Msg.AnalyzerResultResponse> AnalyzeBattle(IEnumerable<ITacticModel> tactics, bool fromTutorial) =>
        ExecuteAsync(Calls.AnalyzeBattle, new(tactics.Select(TacticFactory.Create), fromTutorial));

    public void UseChargeItem(string key)
    {
        OxmireAnalytics.Report(() => new BattleAnalyzerChipUse(key));
        Send(Calls.UseChargeItem, key);
    }

    public void BuyChargeItem(string key, BattleAnalyzeBuyPlace buyPlace, BattleAnalyzeBatteryStatus batteryStatus, long spendId)
    {
        OxmireAnalytics.Report(() => new BattleAnalyzerChipBuy(key, buyPlace.ToString(), batteryStatus.ToString()));
        OxmireAnalytics.Report(() => new BattleAnalyzerChipUse(key));
        ExecuteAsync(Calls.BuyChargeItem, key).ContinueWithCallbacks(response =>
        {
            ConfirmSpending(spendId, response.Price, Spendings.Expedition.BuyChargeItem);
            ChargeAnalyzer(response.TimerUpdate);
        });
    }

    public void AcceptBattleAnalyzer() => Send(Calls.AcceptBattleAnalyzer);

    [RemotingMethod(nameof(Pushes.UseChargeItemResponse))]
    public void UseChargeItemResponse(Msg.UseChargeItemResponse response)
    {
        ChangeItemsContainer(Models.WarehouseModel, response.ItemsChange);
        ChargeAnalyzer(response.TimerUpdate);
    }

    [RemotingMethod(nameof(Pushes.AcceptBattleAnalyzerResult))]
    public void AcceptBattleAnalyzerResult(Msg.BattleEndResponse result)
    {
        HandleDeadHeroes(result);
        if (result.WinResult is { } win)
        {
            WinOnMap(win);
            TakeDailyReward(win);
            Models.BattleAnalyzerModel.AcceptWinBattleResult();
        }

        if (result.LostResult is { } loss)
        {
            LoseCar(loss, result.CarIndex);
            Models.BattleAnalyzerModel.AcceptLoseBattleResult();
        }
    }

    private void InitializeBattleAnalyzer(Msg.BattleAnalyzerStartData data)
    {
        Models.BattleAnalyzerModel.Initialize([.. data.ChargeItems.Select(ToChip)], data.FakeAnalyzeTime);
        Models.BattleAnalyzerModel.SetTimer(data.Timer);

        static ChargeItemModel ToChip(Msg.ChargeItem chip) =>
            new(chip.Key, (RarityEnum)chip.Rarity, chip.GraphicsKey, chip.BonusTime, chip.BuyoutCost);
    }

    private void ChargeAnalyzer(Msg.TimerMessage battery)
    {
        Models.BattleAnalyzerModel.SetTimer(battery);
        Models.BattleAnalyzerModel.OperationDone();
    }
}
