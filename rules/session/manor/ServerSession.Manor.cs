/*
 * Handles the client's manor calls and describes the manor when asked by other session code.
 * Upgrades follow a fixed order: find the next level, check that the wallet can pay, take the
 * payment, change the model, then report the result. Failed checks throw before anything is paid
 * or changed. Worker limits are enforced by Manor itself, so those calls only pass the request on.
 * Results go out as pushes, except for the storage upgrade, which returns its response.
 */
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Produces resources in the manor, assigns workers and upgrades buildings.
public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.ManorTimerTick))]
    public void ManorTimerTick()
    {
        // The client only asks for a tick, and TryProduce decides whether a cycle is due, given
        // the tolerance. If it returns false, nothing is sent.
        if (modelPlayer.Manor.TryProduce(TimerInterval.ClientTolerance, out Dictionary<ResourceEnum, float> added))
            Send(Pushes.ManorTick, new Msg.ManorTickResponse(ManorMessageFactory.Create(added)));
    }

    [RemotingMethod(nameof(Calls.PumpManor))]
    public void PumpManor()
    {
        Manor manor = modelPlayer.Manor;
        // The price is read once, before LevelUp. Afterwards the same property would give the cost
        // of the following level, or null at the top, while the reply must state what was paid.
        if (manor.NextLevelUpgradeCost is not { } price)
        {
            Table<StuffManorLevel> levels = stuff.Get<StuffManorLevel>();
            throw new InvalidOperationException(
                $"[ServerSession.PumpManor] StuffManorLevel is not containt row with current level == {manor.Level + 1}; "
                + $"stuff rows count = {levels.Count}; staff levels: {string.Join("; ", levels.Select(row => row.Level))}");
        }

        if (!wallet.CanPay(price)) throw new InvalidOperationException("[ServerSession.PumpManor] Cant pay.");

        // The items taken are kept because the reply to the client includes them.
        wallet.Pay(price, nameof(PumpManor), out ItemsHolder.TakeResult taken);
        manor.LevelUp();
        Send(Pushes.PumpingManorResult, ManorMessageFactory.CreateUpgrade(manor, price, taken, stuff));
    }

    [RemotingMethod(nameof(Calls.UpgradeStorageLevel))]
    public Msg.ManorStoragePumpingResponse UpgradeStorageLevel(int resourceType)
    {
        // The cast accepts any number. GetBuilding throws if no building has that type.
        ManorBuilding building = modelPlayer.Manor.GetBuilding((ResourceEnum)resourceType);
        // The missing row must be caught here, because UpgradePrice does not fail at the highest
        // level but returns a price of int.MaxValue scrap.
        StuffBarrackStorage storage = building.NextStorage ?? throw new InvalidOperationException(
            "[ServerSession.UpgradeStorageLevel] currentLevelStuff is null! "
            + $"current storage level = {building.Level + 1}$ "
            + $"max storage level = {stuff.Get<StuffBarrackStorage>().Max(row => row.Level)}");

        // Must be read before Upgrade, which raises the level and so moves UpgradePrice on to the
        // next row.
        Price price = building.UpgradePrice;
        if (!wallet.CanPay(price))
        {
            float scrap = modelPlayer.ResourcesHolder.Resources[ResourceEnum.Scrap].Amount;
            // Scrap is a float, so the invariant culture keeps a decimal point in the text
            // whatever the server's locale is.
            throw new InvalidOperationException(FormattableString.Invariant(
                $"[ServerSession.UpgradeStorageLevel] scrap count ({scrap}) < upgrade cost count ({storage.UpgradeCost})!!! "));
        }

        wallet.Pay(price, "");
        // Uses the row found before the payment, so the new capacity and level come from the same
        // row that set the price.
        building.Upgrade(storage);
        return ManorMessageFactory.CreateUpgrade(building, price);
    }

    /// <summary>
    /// The resource type and count come straight from the client. AddWorkers rejects an unknown
    /// building, a negative count, too few free workers and a full building.
    /// </summary>
    [RemotingMethod(nameof(Calls.AddWorkerIntoBuilding))]
    public void AddWorkerIntoBuilding(Msg.ChangeWorkersCountData data) =>
        modelPlayer.Manor.AddWorkers((ResourceEnum)data.ResourceType, data.Count);

    [RemotingMethod(nameof(Calls.RemoveWorkerFromBuilding))]
    public void RemoveWorkerFromBuilding(Msg.ChangeWorkersCountData data) =>
        modelPlayer.Manor.RemoveWorkers((ResourceEnum)data.ResourceType, data.Count);

    [RemotingMethod(nameof(Calls.SpeedUpManorByAds))]
    public void SpeedUpManorByAds()
    {
        // The cooldown is checked before the boost is added, so a call made too early throws and
        // leaves the manor as it was.
        AdCooldown placement = modelPlayer.AdCooldowns.GetManorBoostProduction();
        if (!placement.IsReady)
            throw new InvalidOperationException($"Manor timer is not ready yet. Time left `{placement.GetLongestCooldown().TimeLeft}`");

        // The table value is in minutes, so 30 adds half an hour. This call must come before
        // AdsBoostTimer is read below, where the timer is assumed not to be null.
        modelPlayer.Manor.AddBoostTime(TimeSpan.FromMinutes(stuff.GlobalVariables.RewardedAds.ManorSpeedUpTime));
        // The view is counted before GetAdCooldown describes the placement for the reply.
        CountAdView(placement);
        Msg.TimerMessage boost = TimerMessageFactory.Create(modelPlayer.Manor.AdsBoostTimer!);
        Send(Pushes.SpeedUpManorByAdsResult, new Msg.AdBoostProductionResponce(boost, GetAdCooldown(placement)));
    }

    /// <summary>
    /// Describes the manor to the client. The stores already contain the resources in <paramref name="added"/>, which were produced during
    /// the player's absence.
    /// </summary>
    private Msg.ManorStartData GetManor(IReadOnlyDictionary<ResourceEnum, float> added)
    {
        Manor manor = modelPlayer.Manor;
        // Arena tickets are not taken from the manor's buildings. Their store is appended to the
        // same list as the buildings in the message.
        IResourceHolder arenaTickets = modelPlayer.ResourcesHolder.Resources[ResourceEnum.ArenaInterst];
        return new Msg.ManorStartData
        {
            CurrentLevel = manor.Level,
            CurrentLevelWorkersCount = manor.WorkersCount,
            IsMaxLevel = manor.IsMaxLevel,
            NextLevelWorkersCount = manor.NextLevelWorkes,
            UpgradePrice = ManorMessageFactory.CreateUpgradePrice(manor),
            BuildingsData =
            {
                manor.Buildings.Values.Select(ManorMessageFactory.Create),
                ManorMessageFactory.CreateArenaStore(arenaTickets, stuff),
            },
            DeliveryTimer = TimerMessageFactory.Create(manor.DeliveryTimer),
            AddedResources = { ManorMessageFactory.Create(added) },
            AdsSpeedUpAmount = stuff.GlobalVariables.RewardedAds.ManorSpeedUpAmount,
            AdsSpeedUpTime = stuff.GlobalVariables.RewardedAds.ManorSpeedUpTime,
            AdsBoostTimer = manor.AdsBoostTimer is { } boost ? TimerMessageFactory.Create(boost) : null,
            ConvertationRates = { ManorMessageFactory.Create(manor.ResourceConvertationRates) },
            AdCooldowns = GetAdCooldown(modelPlayer.AdCooldowns.GetManorBoostProduction()),
        };
    }
}
