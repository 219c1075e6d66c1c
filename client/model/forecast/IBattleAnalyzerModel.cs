namespace Brassfold.Cinderlot.Model.BattleAnalyzer;

/// <summary>
/// The part of the game in which the player has bought a charge item for the battle analyzer. Analytics events contain these names.
/// </summary>
public enum BattleAnalyzeBuyPlace
{
    city,
    wildness,
}

/// <summary>
/// Whether the battle analyzer still had charge when the player bought a charge item for it. Analytics events contain these names.
/// </summary>
public enum BattleAnalyzeBatteryStatus
{
    empty,
    working,
}

/// <summary>
/// Forecasts the result of a battle on the map. The player may accept the forecast instead of fighting. Works only while its battery has
/// charge, except for the first forecast in the tutorial.
/// </summary>
public interface IBattleAnalyzerModel
{
    /// <summary>The time until the battery is empty. The battery has charge while this timer is active.</summary>
    ITimerModel Timer { get; }

    IReadOnlyModelItem<IReadOnlyList<IChargeItemModel>?> ChargeItems { get; }
    IReadOnlyModelItem<bool> BuyingInProgress { get; }
    IReadOnlyModelItem<bool> AcceptingInProcess { get; }
    IReadOnlyModelItem<BattleAnalyzerStatus> Condition { get; }
    IReadOnlyModelItem<IReadOnlyList<IBattleAnalyzerHeroModel>?> Heroes { get; }
    IReadOnlyModelItem<IReadOnlyList<IBattleAnalyzerEnemyModel>?> Enemies { get; }

    /// <summary>How long the window pretends to calculate, in seconds.</summary>
    float FakeAnalyzeTime { get; }

    void OpenUseChargeItemDialogue(string key, string[] argsForText);

    void OpenBuyChargeItemDialogue(string key, string[] argsForText);

    void UseChargeItem();

    void BuyChargeItem(BattleAnalyzeBuyPlace buyPlace);

    void NoCharge();

    void Analyze(bool fromTutorial);

    /// <summary>Accepts the forecast. If no hero survives, the player must confirm this first.</summary>
    void AcceptBattleResultButtonClick();
}

/// <summary>The methods of the battle analyzer for the client session, and for the confirmation of a predicted defeat.</summary>
public interface IBattleAnalyzerModelInternal
{
    void Initialize(IReadOnlyList<ChargeItemModel> chargeModels, float fakeAnalyzeTime);

    void SetTimer(TimerInitializeData timer);

    void OperationDone();

    void AcceptWinBattleResult();

    void AcceptLoseBattleResult();

    void AcceptBattleResult();
}
