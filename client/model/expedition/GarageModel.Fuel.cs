using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Price;
using static Brassfold.Cinderlot.Model.Price.Price;

namespace Brassfold.Cinderlot.Model.Expedition;

// This part manages the fuel for the next trip. The player can buy more fuel or watch a video for it.
public sealed partial class GarageModel
{
    private readonly ModelItem<int> fuelForTrip = new(0);
    private readonly PendingRequest refuelling = new(client);
    private readonly AdAvailability fuelAd = new(advertisement, adCooldown);
    private (int Amount, int Price) offeredFuel;

    public IReadOnlyModelItem<int> FuelForTrip => fuelForTrip;
    public float FuelTankAdsThreshold => terms.FuelTankAdsThreshold;
    public IReadOnlyModelItem<bool> FuelAdVisible => fuelAd.IsAvailable;
    public IReadOnlyModelItem<bool> FuelForAdsInProgress => refuelling;

    private int TankSize => stats[CarStatsEnum.Fuel].Value;

    public void OpenAddFuel()
    {
        // The fuel of the last request is not in the tank yet. If the player bought more now, he would get more than the tank can hold.
        if (refuelling) return;

        int missing = TankSize - fuelForTrip.Value;
        offeredFuel = (missing, resources.GetConvertationPrice(ResourceEnum.Fuel, missing));
        messageInfo.SetArgsForText(missing);
        messageInfo.Price.Set(InHardCurrency(offeredFuel.Price));
        windows.Event(ExpeditionEntryState.AddFuelConfirmation);
    }

    public void ConfirmAddFuelForHard()
    {
        refuelling.Set(true);
        client.Session.AddFuelForHard(
            offeredFuel.Price, offeredFuel.Amount, Spend(InHardCurrency(offeredFuel.Price), Spendings.Expedition.AddFuelForHard));
    }

    public void AddFuelForAds() => fuelAd.Show(AdvertismentPlacement.ads_fuel_tank, () =>
    {
        if (!client.IsSessionExist) return;

        refuelling.Set(true);
        client.Session.AddFuelForAds();
    });

    public void FuelRewardResponse() => refuelling.Set(false);

    public void FuelForAdsAvailabilityTimeUpdate(string advertisementID, long cooldown, long globalCooldown) =>
        fuelAd.Update(advertisementID, cooldown, globalCooldown);

    private void UpdateFuelForTrip() => fuelForTrip.Set((int)Mathf.Clamp(resources.Resources[ResourceEnum.Fuel].Value, 0, TankSize));
}
