using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// A mission from the board to its reward.
public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.ReserveMission))]
    public void ReserveMission(ulong missionId) => modelPlayer.Avanpost.AvailableMissions.ReserveObject(mission => mission.Id == missionId);

    [RemotingMethod(nameof(Calls.AcceptMission))]
    public void AcceptMission(Msg.AcceptMissionRequest request)
    {
        (int carIndex, Car? car) = modelPlayer.Garage.Cars.Index().FirstOrDefault(entry => entry.Item.State == CarState.Free);
        if (car is null) throw new InvalidOperationException("No available cars");
        List<Hero> crew = modelPlayer.PickCrew(request.HeroesId);
        AvailableMission offered = modelPlayer.Avanpost.GetAcceptableMission(crew);

        ActiveMission mission = modelPlayer.Avanpost.Start(offered, crew, carIndex);
        modelPlayer.ReserveHeroes(car, crew, CarState.OnMission, mission.CompleteTime);
        RequestCheckpoint(); // or he comes back after hours to a mission that has not begun
        modelPlayer.DailyQuests.RegisterEvent(TaskTypeEnum.task_afk);
        Send(
            Pushes.AcceptMissionResult,
            new Msg.AddActiveMissionResponse(Converter.GetActiveMission(mission, stuff), request.HeroesId, carIndex));
    }

    /// <param name="missionIndex">The index of the mission's car.</param>
    [RemotingMethod(nameof(Calls.ReduceMissionTimerByAds))]
    public void ReduceMissionTimerByAds(int missionIndex)
    {
        AdCooldown placement = modelPlayer.AdCooldowns.GetMissionsTimerSkip();
        ActiveMission mission = modelPlayer.Avanpost.GetActiveMission(missionIndex);
        if (!placement.IsReady) throw new InvalidOperationException("ADS is not ready");

        CountAdView(placement);

        // A completed mission stands at 0, and no date lies before that.
        SetMissionEnd(mission, Math.Max(0, mission.CompleteTime - stuff.GlobalVariables.Missions.AdTimerSkip * TimeSpan.TicksPerMinute));
        Send(
            Pushes.ReduceMissionTimerByAdsResponse,
            new Msg.MissionsTimerReduceResponse(GetAdCooldown(placement), missionIndex, mission.CompleteTime));
    }

    [RemotingMethod(nameof(Calls.CompleteMissions))]
    public Msg.CompleteMissionsResponse CompleteMissions(Msg.CompleteMissionRequest request)
    {
        int price = CheckOrders(request.CompleteMissionRequests, out Item[] load);
        if (!modelPlayer.Inventory.EnoughSpace(load))
            throw new InvalidOperationException("You don't have enough space in inventory to complete mission");

        return CompleteMissionsAndTakeResponse(request.CompleteMissionRequests, price);
    }

    [RemotingMethod(nameof(Calls.CompleteMissionWithExpandInventory))]
    public Msg.CompleteMissionWithExpandInventoryResponse CompleteMissionWithExpandInventory(
        Msg.CompleteMissionWithExpandInventoryRequest request)
    {
        int price = CheckOrders(request.CompleteMissionRequests, out Item[] load);
        List<Msg.ExpandInventoryResponse> expansions =
            UpgradeCapacityInventory(request.UpgradesQuantity, load, dueNext: PriceFactory.Create(CurrencyEnum.Hard, price));

        return new(CompleteMissionsAndTakeResponse(request.CompleteMissionRequests, price), expansions);
    }

    private static bool IsForAd(Msg.BaseEndMissionRequest order) =>
        (MissionCompletionEnum)order.Type == MissionCompletionEnum.CompleteMissionWithAdRequest;

    /// <summary>Fails if any of the orders cannot be carried out, for other reasons than room or money.</summary>
    /// <param name="orders">The missions to end, and how.</param>
    /// <param name="load">What they will bring into the warehouse.</param>
    /// <returns>The hard currency that they offer.</returns>
    private int CheckOrders(IReadOnlyCollection<Msg.BaseEndMissionRequest> orders, out Item[] load)
    {
        if (orders.DistinctBy(order => order.Index).Count() < orders.Count) throw new ArgumentException("A mission is named twice");
        if (orders.Count(IsForAd) > 1) throw new ArgumentException("An AD ends one mission");

        Avanpost avanpost = modelPlayer.Avanpost;
        load = [.. orders.Where(order => order.CompleteAndTake).SelectMany(order => avanpost.GetActiveMission(order.Index).Items)];
        return orders.Sum(order => CheckOffer(avanpost.GetActiveMission(order.Index), order));
    }

    /// <summary>Fails unless an order offers enough for the mission's remaining time.</summary>
    /// <returns>The hard currency that it offers.</returns>
    private int CheckOffer(ActiveMission mission, Msg.BaseEndMissionRequest order)
    {
        MissionsStruct balance = stuff.GlobalVariables.Missions;
        TimeSpan left = mission.TimeLeft(clock.UtcNow() + TimerInterval.ClientTolerance);
        switch ((MissionCompletionEnum)order.Type)
        {
            case MissionCompletionEnum.CompleteMissionFreeRequest:
                if (left > TimeSpan.FromMinutes(balance.FreeSkipTreshold)) throw new ArgumentException("You can't take mission for free");
                return 0;

            case MissionCompletionEnum.CompleteMissionWithPriceRequest:
                int cost = SkipPrices.Job(left, balance.FreeSkipTreshold, balance.TimerSkipHardCost);
                if (order.Price < cost)
                    throw new ArgumentException($"You try pay less value than need: you pay {order.Price}, need {cost}");
                return order.Price;

            case MissionCompletionEnum.CompleteMissionWithAdRequest:
                if (left > TimeSpan.FromMinutes(balance.AdSkipTreshold)) throw new ArgumentException("You can't take mission for AD");
                if (!modelPlayer.AdCooldowns.GetAvanpostCompleteMission().IsReady) throw new ArgumentException("AD is not ready");
                return 0;

            default:
                throw new ArgumentException($"Unknown way to complete a mission: {order.Type}");
        }
    }

    private Msg.CompleteMissionsResponse CompleteMissionsAndTakeResponse(IEnumerable<Msg.BaseEndMissionRequest> orders, int price)
    {
        Price paid = PriceFactory.Create(CurrencyEnum.Hard, price);
        wallet.Pay(paid, "Mission skip timer");

        AdCooldown placement = modelPlayer.AdCooldowns.GetAvanpostCompleteMission();
        var response = new Msg.CompleteMissionsResponse { PaidPrice = price > 0 ? PriceMessageFactory.Create(paid) : null };
        foreach (Msg.BaseEndMissionRequest order in orders)
        {
            ActiveMission mission = modelPlayer.Avanpost.GetActiveMission(order.Index);
            if (IsForAd(order)) CountAdView(placement);
            SetMissionEnd(mission, 0);
            if (order.CompleteAndTake) response.CompleteMissionResponse.Add(TakeMission(mission));
        }

        response.CompleteMissionAdCooldown = GetAdCooldown(placement);
        return response;
    }

    private void SetMissionEnd(ActiveMission mission, long ticks) =>
        mission.CompleteTime = modelPlayer.Garage.Cars[mission.CarIndex].ReturningTime = ticks;

    private Msg.CompleteMissionResponse TakeMission(ActiveMission mission)
    {
        modelPlayer.Avanpost.Finish(mission);
        ItemsHolder.PutResult received = modelPlayer.Inventory.Put(mission.Items);
        modelPlayer.Currencies.Add(
            mission.CurrencyRewards.Select(reward => KeyValuePair.Create(reward.Type, reward.Amount)), out Currencies.AddResult earned);
        modelPlayer.FreeCar(modelPlayer.Garage.Cars[mission.CarIndex]);

        return new Msg.CompleteMissionResponse(
            ItemsHolderChangeMessageFactory.Create(stuff, received),
            MessagesFactory.GetCurrencies(earned.AddedCurrencies), mission.CarIndex);
    }
}
