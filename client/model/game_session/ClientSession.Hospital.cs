using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Hospital;
using Brassfold.Cinderlot.Model.Price;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void HealHero(ulong id, long spendId);
    void HealAll(long spendId);
    void HealHeroForAds(ulong id);
    void ReturnHero(IEnumerable<ulong> ids);
}

public sealed partial class ResponseHandlerModel
{
    public IHospitalModelInternal HospitalModel => Get<IHospitalModelInternal>();
}

// This part handles the hospital. Heroes leave it when they have recovered, or earlier for gems or a video.
public sealed partial class ClientSession
{
    public void HealHero(ulong id, long spendId) =>
        ExecuteAsync(Calls.HealHero, id).ContinueWithCallbacks(answer =>
        {
            ConfirmSpending(spendId, answer.Price, Spendings.Hospital.HealHero);
            ReportRevival(answer.Price, (cost, bank) => new MonetizationHospitalReviveHard(cost, bank));
            Models.HospitalModel.CompleteHealing(answer.Id);
        });

    public void HealAll(long spendId) => ExecuteAsync(Calls.HealAll).ContinueWithCallbacks(answer =>
    {
        ConfirmSpending(spendId, answer.Price, Spendings.Hospital.HealAll);
        ReportRevival(answer.Price, (cost, bank) => new MonetizationHospitalReviveAll(cost, bank));
        Models.HospitalModel.HealAllCompleted();
    });

    public void HealHeroForAds(ulong id) => SendForAds(Calls.HealHeroAds, id);

    public void ReturnHero(IEnumerable<ulong> ids) =>
        ExecuteAsync(Calls.ReturnHero, new(ids)).ContinueWithCallbacks(returned =>
        {
            foreach (ulong id in returned.Ids) Models.HospitalModel.CompleteHealing(id);
        });

    [RemotingMethod(nameof(Pushes.HealHeroAdsResult))]
    public void HealHeroAdsResult(Msg.HealAdsHeroResponse result)
    {
        Models.HospitalModel.CompleteHealing(result.Id);
        PassCooldown(result.Cooldown, Models.HospitalModel.AdsAvailabilityTimeUpdate);
    }

    [RemotingMethod(nameof(Pushes.UpdateHospital))]
    public void UpdateHospital(Msg.HospitalStartData data)
    {
        HospitalHero[] patients = [.. data.Heroes.Select(ConvertHospitalHero)];

        // A hero who comes to the hospital again gets a new marker, even if the player has seen him there before.
        IEnumerable<ulong> known = Models.HospitalModel.Heroes.Select(patient => patient.Hero.Id);
        foreach (HospitalHero fallen in patients.ExceptBy(known, patient => patient.Hero.Id))
            Models.NewNotificationProvider.ClearEntityDisplayed(fallen.Hero);

        Models.HospitalModel.UpdateHeroes(patients);
    }

    private void SetHospitalStartData(Msg.HospitalStartData data)
    {
        Models.HospitalModel.SetStartData(
            data.Heroes.Select(ConvertHospitalHero), data.ReviveCostLogBase, data.ReviveAdTreshold, data.BaseReviveCost);
        PassCooldown(data.Cooldown, Models.HospitalModel.AdsAvailabilityTimeUpdate);
    }

    private HospitalHero ConvertHospitalHero(Msg.HospitalHero patient) => new(ToHero(patient.Hero), patient.Timer, Models.Clock);

    /// <summary>Reports the price of a treatment, and how many gems the player had before.</summary>
    private void ReportRevival(Msg.PriceMessage charged, Func<int, int, BaseAnalyticsEvent> describe) => OxmireAnalytics.Report(() =>
    {
        int cost = charged.PriceUnits
            .Where(unit => unit is { Type: (int)PriceUnitEnum.CurrencyPriceUnitMessage, CurrencyType: (int)CurrencyEnum.Hard })
            .Sum(unit => unit.Amount);
        return describe(cost, cost + Models.PlayerCurrenciesModel.Currencies[CurrencyEnum.Hard].Value);
    });
}
