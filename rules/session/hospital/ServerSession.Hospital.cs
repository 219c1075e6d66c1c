/*
 * Answers the client's remote calls for the hospital: a hero is healed for currency or an ad, or
 * has healed by waiting, and then joins the player's heroes. These paths meet in Discharge, which
 * must come after the healing or a HasHealed check. The private message builders report the
 * patients and the ad cooldown to the client.
 */
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Heals heroes for gems or ads, and returns healed heroes to the town.
public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.HealHero))]
    public Msg.HealHeroResponse HealHero(ulong heroId) => new(heroId, PriceMessageFactory.Create(HealAndReturn(heroId)));

    [RemotingMethod(nameof(Calls.HealAll))]
    public Msg.HealHeroResponse HealAll()
    {
        // HealAndReturn takes heroes out of the hospital, so the loop runs over a copy of the
        // list.
        IHospitalHero[] patients = [.. modelPlayer.Hospital.HeroesHealing];
        // Checks the sum of all costs before the first hero is healed, so that a shortage shows up
        // before any payment.
        wallet.RequireFunds(new Price(patients.SelectMany(patient => modelPlayer.Hospital.GetHealCost(patient).PriceUnits)));

        int total = 0;
        foreach (IHospitalHero patient in patients)
            total += ((CurrencyPriceUnit)HealAndReturn(patient.Hero.Id).PriceUnits[0]).Amount;
        return new Msg.HealHeroResponse(0, PriceMessageFactory.Create(PriceFactory.Create(CurrencyEnum.Hard, total)));
    }

    [RemotingMethod(nameof(Calls.ReturnHero))]
    public Msg.CheckForHealedMessage ReturnHero(Msg.CheckForHealedMessage message)
    {
        var returned = new Msg.CheckForHealedMessage();
        // Where is lazy, so HasHealed runs right before each discharge and sees the effect of
        // earlier ones, for example when an ID is repeated. IDs that fail the check are left out
        // of the answer.
        foreach (ulong heroId in message.Ids.Where(modelPlayer.Hospital.HasHealed))
        {
            Discharge(heroId);
            returned.Ids.Add(heroId);
        }

        return returned;
    }

    [RemotingMethod(nameof(Calls.HealHeroAds))]
    public void HealHeroAds(ulong heroId)
    {
        AdCooldown placement = modelPlayer.AdCooldowns.GetHospitalCooldown();
        TimerInterval wait = placement.GetLongestCooldown();
        if (!wait.IsReady) throw new InvalidOperationException($"HealHeroAds timer is not ready yet. Time left `{wait.TimeLeft}`");

        // The hero may have been healed and returned to the town while the player was watching the ad.
        if (modelPlayer.Hospital.Holds(heroId))
        {
            modelPlayer.Hospital.HealForAds(heroId);
            Discharge(heroId);
        }

        // Runs even if the hero had already left. The view is counted first, so that the cooldown
        // in the answer is read afterwards.
        CountAdView(placement);
        Send(Pushes.HealHeroAdsResult, new Msg.HealAdsHeroResponse(heroId, GetAdCooldown(placement)));
    }

    private Msg.HospitalStartData GetHospitalInitData()
    {
        ReviveStruct revive = stuff.GlobalVariables.Revive;
        return new Msg.HospitalStartData(
            GetHospitalHeroes(), revive.BaseReviveCost, revive.ReviveCostLogBase, revive.ReviveAdTreshold,
            GetAdCooldown(modelPlayer.AdCooldowns.GetHospitalCooldown()));
    }

    private void SendHospitalUpdate() => Send(Pushes.UpdateHospital, new Msg.HospitalStartData { Heroes = { GetHospitalHeroes() } });

    private IEnumerable<Msg.HospitalHero> GetHospitalHeroes() => modelPlayer.Hospital.HeroesHealing
        .Select(patient => new Msg.HospitalHero(GenerateHeroResponse(patient.Hero), TimerMessageFactory.Create(patient.Interval)));

    private Price HealAndReturn(ulong heroId)
    {
        Price paid = modelPlayer.Hospital.HealForCurrency(heroId);
        Discharge(heroId);
        return paid;
    }

    private void Discharge(ulong heroId) => modelPlayer.Heroes.Add(modelPlayer.Hospital.TakeHealedHero(heroId));
}
