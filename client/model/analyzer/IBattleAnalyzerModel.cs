namespace Brassfold.Cinderlot.Model.BattleAnalyzer;

/// <summary>Where a chip was bought, spelled as analytics report it.</summary>
public enum BattleAnalyzeBuyPlace
{
    city,
    wildness,
}

/// <summary>Whether the battery still ran when a chip was bought, spelled as analytics report it.</summary>
public enum BattleAnalyzeBatteryStatus
{
    empty,
    working,
}

/// <summary>The forecast of a map battle, which the player may accept in place of fighting, and the battery that it runs on.</summary>
public interface IBattleAnalyzerModel
{
    /// <summary>The battery: it has charge while it is active.</summary>
    ITimerModel Timer { get; }

    IReadOnlyModelItem<IReadOnlyList<IChargeItemModel>?> ChargeItems { get; }
    IReadOnlyModelItem<bool> BuyingInProgress { get; }
    IReadOnlyModelItem<bool> AcceptingInProcess { get; }
    IReadOnlyModelItem<BattleAnalyzerStatus> Condition { get; }
    IReadOnlyModelItem<IReadOnlyList<IBattleAnalyzerHeroModel>?> Heroes { get; }
    IReadOnlyModelItem<IReadOnlyList<IBattleAnalyzerEnemyModel>?> Enemies { get; }

    /// <summary>The seconds for which the window pretends to work.</summary>
    float FakeAnalyzeTime { get; }

    void OpenUseChargeItemDialogue(string key, string[] argsForText);

    void OpenBuyChargeItemDialogue(string key, string[] argsForText);

    void UseChargeItem();

    void BuyChargeItem(BattleAnalyzeBuyPlace buyPlace);

    void NoCharge();

    void Analyze(bool fromTutorial);

    /// <summary>Accepts the forecast, but asks first if nobody survives it.</summary>
    void AcceptBattleResultButtonClick();
}

/// <summary>The analyzer as the client session writes it.</summary>
public interface IBattleAnalyzerModelInternal
{
    void Initialize(IReadOnlyList<ChargeItemModel> chargeModels, float fakeAnalyzeTime);

    void SetTimer(TimerInitializeData timer);

    void OperationDone();

    void AcceptWinBattleResult();

    void AcceptLoseBattleResult();

    void AcceptBattleResult();
}
