using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Tavern;
using Tarnel.Rpc;
using ServiceTypeEnum = Brassfold.Cinderlot.Lib.Storage.Maps.ServiceTypeEnum;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void BuyHero(CurrencyEnum currency, long spendId);
    void ReserveHeroToPurchase(ulong id);
    void ForcedGenerationOfMercenariesForSoftCurrency(long spendId);
    void ForcedGenerationOfMercenariesForHardCurrency(long spendId);
    void ForceGenerateNewMercenariesUsingContract(ulong contractItemId);
    void ForceGenerateNewMercenariesForAds();
    void ForceGenerateNewMercenariesSkipAds();
    void TavernTimerTick();
    void UpgradeTavernLevel();
    void AddTavernExtraCapacity(long spendId);
}

public sealed partial class ResponseHandlerModel
{
    public ITavernModelInternal TavernModel => Get<ITavernModelInternal>();
    public ITavernRecrutingModelInternal TavernRecrutingModel => Get<ITavernRecrutingModelInternal>();
    public ITavernUpgradeModelInternal TavernUpgradeModel => Get<ITavernUpgradeModelInternal>();
}

// This part handles the tavern: hiring heroes, getting new recruits, and its upgrades.
public sealed partial class ClientSession
{
    public void BuyHero(CurrencyEnum currency, long spendId) =>
        ExecuteAsync(Calls.BuyHero, new((int)currency)).ContinueWithCallbacks(answer =>
        {
            ConfirmSpending(spendId, answer.PriceForSubstruct, Spendings.Tavern.BuyHero);
            Models.TavernModel.ProcessResultOfThePurchaseHero(answer.RecruitId, ToHero(answer.Hero));
        });

    public void ReserveHeroToPurchase(ulong id) => Send(Calls.ReserveRecruit, new Msg.ReserveRecruitRequest(id));

    public void ForcedGenerationOfMercenariesForSoftCurrency(long spendId) =>
        BuyRecruits(Calls.ForcedGenerationOfMercenariesForSoftCurrency, spendId);

    public void ForcedGenerationOfMercenariesForHardCurrency(long spendId) =>
        BuyRecruits(Calls.ForcedGenerationOfMercenariesForHardCurrency, spendId);

    public void ForceGenerateNewMercenariesUsingContract(ulong contractItemId) =>
        ExecuteAsync(Calls.ForceGenerateMercenariesUsingContract, new(contractItemId))
            .ApplyThenRelease(Models.TavernRecrutingModel.ContractUsed, answer =>
            {
                Models.TavernModel.RestartTimer();
                TavernTick(answer.RefreshResponse);
                ChangeItemsContainer(Models.WarehouseModel, answer.InventoryChange);
            });

    public void ForceGenerateNewMercenariesForAds()
    {
        Models.VantorelleEventHandler.IncrementAdWatchCounter();
        ExecuteAsync(Calls.ForceGenerateNewMercenariesForAds).ContinueWithCallbacks(answer =>
        {
            ReplaceRecruits(answer.Recruits);
            UpdateTavernAds(answer.AdsAvailabilityTime);
        });
    }

    public void ForceGenerateNewMercenariesSkipAds() =>
        ExecuteAsync(Calls.ForceGenerateNewMercenariesSkipAds).ContinueWithCallbacks(UpdateTavernAds);

    public void TavernTimerTick() => Send(Calls.TavernTimerTick);

    public void UpgradeTavernLevel() => Send(Calls.UpgradeTavernLevel);

    public void AddTavernExtraCapacity(long spendId) =>
        ExecuteAsync(Calls.AddTavernExtraCapacity).ContinueWithCallbacks(answer =>
        {
            ConfirmSpending(spendId, answer.PriceForSubstruct, Spendings.Tavern.AddTavernExtraCapacity);
            SetChangedTavernCapacity(answer.ChangeCapacityResponse);
        });

    [RemotingMethod(nameof(Pushes.TavernTick))]
    public void TavernTick(Msg.TavernTickResponse delivery)
    {
        Models.TavernModel.CompleteDelivery();
        ReplaceRecruits(delivery.Recruits);
        Models.TavernRecrutingModel.SetPricesData(
            PriceFactory.GetPrice(delivery.NewSoftPrice), PriceFactory.GetPrice(delivery.NewHardPrice));
    }

    [RemotingMethod(nameof(Pushes.ForceGenerateNewMercenariesSkipAdsResult))]
    public void ForceGenerateNewMercenariesSkipAdsResult(Msg.AdCooldownResponse cooldown) => UpdateTavernAds(cooldown);

    [RemotingMethod(nameof(Pushes.UpgradeTavernLevelResult))]
    public void UpgradeTavernLevelResult(Msg.TavernUpgardeLevelResponse result)
    {
        Models.TavernUpgradeModel.UpgradeSucces();
        Models.TavernModel.SetLevel(new TavernLevel(
            result.Level, result.IsMaxLevel, result.CurrentMaxLevelHeroes, result.NextMaxLevelHeroes,
            result.ChancesGeneratingMercenariesAtCurrentLevel, result.ChancesGeneratingMercenariesAtNextLevel));
        Models.TavernUpgradeModel.UpgradeCostValue = PriceFactory.FindPrice(result.NextUpgradeCost);
        SetChangedTavernCapacity(result.ChangeCapacityResponse);
        ChangeItemsContainer(Models.WarehouseModel, result.InventoryChanges);
        SubtractPrice(PriceFactory.GetPrice(result.PriceForSubstruct));

        OxmireAnalytics.Report(() => new ProgressCityBuildingUpgrade(ProgressCityBuildingUpgrade.BuildingsEnum.bar, result.Level));
        if (result.IsMaxLevel) OxmireAnalytics.Report(() => new ProgressBuildingMaxLevelReached("tavern"));
    }

    private void SetStartTavernData(Msg.TavernStartData data)
    {
        HeroClassInfo[] classes = [.. data.AllHeroClasses.Select(info => new HeroClassInfo(info.ClassKey, info.BaseClassKey, info.Skills))];
        var level = new TavernLevel(
            data.CurrentLevel, data.IsMaxLevel, data.CurrentMaxLevelHeroes, data.NextMaxLevelHeroes,
            data.ChancesGeneratingMercenariesAtCurrentLevel, data.ChancesGeneratingMercenariesAtNextLevel);
        Models.TavernModel.SetStartData(
            level, data.DeliveryTimer, PriceFactory.GetPrice(data.AddExtraCapacityPrice), data.ExtraCapacityStep,
            data.HeroClassesFilter, classes);
        Models.TavernModel.SetChangedTavernCapacity(data.MaxCapacity, data.NextLevelMercenaryCapacity);
        Models.TavernRecrutingModel.SetPricesData(
            PriceFactory.GetPrice(data.UpgradeForSoftCurrencyPrice), PriceFactory.GetPrice(data.UpgradeForHardCurrencyPrice));
        Models.TavernUpgradeModel.SetStartData(PriceFactory.FindPrice(data.PriceNextLevelUpgrade));
        UpdateTavernAds(data.AdsAvailabilityTime);
        Models.TacticsModel.InitializeTactics(data.HeroesTactics.Select(TacticFactory.Create), classes);
    }

    private void BuyRecruits(Call<Nothing, Msg.ForcedGenerationOfMercenariesResponse> batch, long spendId) =>
        ExecuteAsync(batch).ContinueWithCallbacks(answer =>
        {
            ReplaceRecruits(answer.Recruits);
            Models.TavernRecrutingModel.ProcessResultOfTheForcedGenerationOfMercenaries(PriceFactory.GetPrice(answer.NewPrice));
            ConfirmSpending(spendId, answer.PriceForSubstruct, Spendings.Tavern.ForcedGenerationOfMercenaries);

            ReportServiceUsage(ServiceTypeEnum.tavernrefresh, answer.Index, answer.PriceForSubstruct);
            if (answer.PriceForSubstruct?.PriceUnits is [{ Type: (int)PriceUnitEnum.CurrencyPriceUnitMessage } paid, ..])
                OxmireAnalytics.Report(() => new EconomyBarCurrencyRefresh(answer.Index, (CurrencyEnum)paid.CurrencyType, paid.Amount));
        });

    private void ReplaceRecruits(IEnumerable<Msg.RecruitMessage> recruits)
    {
        Models.TavernModel.ClearOldMercenaries();
        Models.TavernModel.ProcessResultOfTheGenerationOfMercenaries(recruits.Select(ToRecruit));
    }

    private Recruit ToRecruit(Msg.RecruitMessage recruit) => RecruitFactory.Create(recruit, Models.CreatureConstants);

    private void UpdateTavernAds(Msg.AdCooldownResponse cooldown) =>
        PassCooldown(cooldown, Models.TavernRecrutingModel.AdsAvailabilityTimeUpdate);

    private void SetChangedTavernCapacity(Msg.ChangeTavernCapacityResponse capacity) =>
        Models.TavernModel.SetChangedTavernCapacity(capacity.CurrentLevelCapacity, capacity.NextLevelCapacity);
}
