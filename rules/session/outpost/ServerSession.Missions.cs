/*
 * Takes a mission from reservation to reward. AcceptMission starts the reserved mission with a
 * crew and the first free car, and from then on the car's index identifies the mission in
 * requests. Completion has two phases: CheckCompletions validates the whole request and adds up
 * the price, then CompleteMissionsAndTakeResponse pays and changes the state. A mission's end time
 * is stored in the mission and in its car, and SetMissionEnd keeps both equal.
 */
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Starts missions, completes them and pays their rewards.
public partial class ServerSession
{
    /// <summary>
    /// AcceptMission relies on this call, because it takes the mission from the reservation and not
    /// from its request.
    /// </summary>
    [RemotingMethod(nameof(Calls.ReserveMission))]
    public void ReserveMission(ulong missionId) => modelPlayer.Avanpost.AvailableMissions.ReserveObject(mission => mission.Id == missionId);

    [RemotingMethod(nameof(Calls.AcceptMission))]
    public void AcceptMission(Msg.AcceptMissionRequest request)
    {
        (int carIndex, Car? car) = modelPlayer.Garage.Cars.Index().FirstOrDefault(entry => entry.Item.State == CarState.Free);
        // If no car is free, the default entry has index 0, which is also a valid car. The null
        // check must therefore come before the index is used.
        if (car is null) throw new InvalidOperationException("No available cars");
        List<Hero> crew = modelPlayer.PickCrew(request.HeroesId);
        AvailableMission offered = modelPlayer.Avanpost.GetAcceptableMission(crew);

        // The checks of car, crew and mission are done by now, so a refused request has not
        // changed the outpost.
        ActiveMission mission = modelPlayer.Avanpost.Start(offered, crew, carIndex);
        modelPlayer.ReserveHeroes(car, crew, CarState.OnMission, mission.CompleteTime);
        RequestCheckpoint(); // after a crash, the player must not lose a mission that can take hours
        modelPlayer.DailyQuests.RegisterEvent(TaskTypeEnum.task_afk);
        Send(
            Pushes.AcceptMissionResult,
            new Msg.AddActiveMissionResponse(Converter.GetActiveMission(mission, stuff), request.HeroesId, carIndex));
    }

    /// <summary>Shortens a mission after the player has watched an ad.</summary>
    /// <param name="missionIndex">The index of the mission's car.</param>
    [RemotingMethod(nameof(Calls.ReduceMissionTimerByAds))]
    public void ReduceMissionTimerByAds(int missionIndex)
    {
        AdCooldown placement = modelPlayer.AdCooldowns.GetMissionsTimerSkip();
        ActiveMission mission = modelPlayer.Avanpost.GetActiveMission(missionIndex);
        if (!placement.IsReady) throw new InvalidOperationException("ADS is not ready");

        // The view is counted after both checks, so a refused request does not use it up. With an
        // AdTimerSkip of 30, a mission with 45 minutes left then has 15.
        CountAdView(placement);

        // A completed mission has the end time 0, which must not become negative.
        SetMissionEnd(mission, Math.Max(0, mission.CompleteTime - stuff.GlobalVariables.Missions.AdTimerSkip * TimeSpan.TicksPerMinute));
        Send(
            Pushes.ReduceMissionTimerByAdsResponse,
            new Msg.MissionsTimerReduceResponse(GetAdCooldown(placement), missionIndex, mission.CompleteTime));
    }

    [RemotingMethod(nameof(Calls.CompleteMissions))]
    public Msg.CompleteMissionsResponse CompleteMissions(Msg.CompleteMissionRequest request)
    {
        int price = CheckCompletions(request.CompleteMissionRequests, out Item[] load);
        // The items of all missions to be taken are tested together, since they must fit at the
        // same time. This happens before the payment.
        if (!modelPlayer.Inventory.EnoughSpace(load))
            throw new InvalidOperationException("You don't have enough space in inventory to complete mission");

        return CompleteMissionsAndTakeResponse(request.CompleteMissionRequests, price);
    }

    [RemotingMethod(nameof(Calls.CompleteMissionWithExpandInventory))]
    public Msg.CompleteMissionWithExpandInventoryResponse CompleteMissionWithExpandInventory(
        Msg.CompleteMissionWithExpandInventoryRequest request)
    {
        int price = CheckCompletions(request.CompleteMissionRequests, out Item[] load);
        // The expansion comes before the missions are taken, so that their items find the new
        // space. The price of the missions is still unpaid here and is passed along as nextPrice.
        List<Msg.ExpandInventoryResponse> expansions =
            UpgradeCapacityInventory(request.UpgradesQuantity, load, nextPrice: PriceFactory.Create(CurrencyEnum.Hard, price));

        return new(CompleteMissionsAndTakeResponse(request.CompleteMissionRequests, price), expansions);
    }

    /// <summary>
    /// The cast accepts undefined numbers too. They give false here, and CheckCompletion rejects
    /// them.
    /// </summary>
    private static bool IsForAd(Msg.BaseEndMissionRequest completion) =>
        (MissionCompletionEnum)completion.Type == MissionCompletionEnum.CompleteMissionWithAdRequest;

    /// <summary>
    /// Throws an exception if a mission cannot be completed as requested. Does not check the space in the warehouse and the player's gems.
    /// </summary>
    /// <param name="completions">The missions to complete. Each of them is completed for free, for gems or for an ad.</param>
    /// <param name="load">The items that will be added to the warehouse.</param>
    /// <returns>The number of gems that the client offers.</returns>
    private int CheckCompletions(IReadOnlyCollection<Msg.BaseEndMissionRequest> completions, out Item[] load)
    {
        // A repeated index would count price and items twice. Once the mission was taken, its
        // second lookup would throw, after the payment.
        if (completions.DistinctBy(completion => completion.Index).Count() < completions.Count)
            throw new ArgumentException("The request contains a mission twice");
        // Views are counted after all checks, so two ad completions would both find the ad ready.
        if (completions.Count(IsForAd) > 1) throw new ArgumentException("An ad can complete only one mission");

        Avanpost avanpost = modelPlayer.Avanpost;
        load =
        [
            .. completions.Where(completion => completion.CompleteAndTake)
                .SelectMany(completion => avanpost.GetActiveMission(completion.Index).Items),
        ];
        // Free and ad completions add 0. A mission that is not to be taken is looked up here for
        // the first time, so an unknown car index still throws before the payment.
        return completions.Sum(completion => CheckCompletion(avanpost.GetActiveMission(completion.Index), completion));
    }

    /// <summary>
    /// Throws an exception if the mission cannot be completed in the requested way, for example because it still takes too long.
    /// </summary>
    /// <returns>The number of gems that the client offers.</returns>
    private int CheckCompletion(ActiveMission mission, Msg.BaseEndMissionRequest completion)
    {
        MissionsStruct balance = stuff.GlobalVariables.Missions;
        // Moving the present forward shortens the time left, so a client whose clock is slightly
        // ahead is not refused.
        TimeSpan left = mission.TimeLeft(clock.UtcNow() + TimerInterval.ClientTolerance);
        switch ((MissionCompletionEnum)completion.Type)
        {
            case MissionCompletionEnum.CompleteMissionFreeRequest:
                // The limit itself is still free: with a threshold of 5 minutes, exactly 5:00
                // passes and 5:01 does not.
                if (left > TimeSpan.FromMinutes(balance.FreeSkipTreshold)) throw new ArgumentException("You can't take mission for free");
                return 0;

            case MissionCompletionEnum.CompleteMissionWithPriceRequest:
                int cost = SkipPrices.Job(left, balance.FreeSkipTreshold, balance.TimerSkipHardCost);
                if (completion.Price < cost)
                    throw new ArgumentException($"You try pay less value than need: you pay {completion.Price}, need {cost}");
                // The offer is charged, not the cost: 12 gems offered for a cost of 10 are paid in
                // full.
                return completion.Price;

            case MissionCompletionEnum.CompleteMissionWithAdRequest:
                if (left > TimeSpan.FromMinutes(balance.AdSkipTreshold)) throw new ArgumentException("You can't take mission for AD");
                if (!modelPlayer.AdCooldowns.GetAvanpostCompleteMission().IsReady) throw new ArgumentException("AD is not ready");
                return 0;

            default:
                throw new ArgumentException($"Unknown way to complete a mission: {completion.Type}");
        }
    }

    /// <summary>
    /// Expects completions that have passed CheckCompletions. One payment covers them all and comes
    /// first, so if it throws, no mission has been ended.
    /// </summary>
    private Msg.CompleteMissionsResponse CompleteMissionsAndTakeResponse(IEnumerable<Msg.BaseEndMissionRequest> completions, int price)
    {
        Price paid = PriceFactory.Create(CurrencyEnum.Hard, price);
        wallet.Pay(paid, "Mission skip timer");

        AdCooldown placement = modelPlayer.AdCooldowns.GetAvanpostCompleteMission();
        var response = new Msg.CompleteMissionsResponse { PaidPrice = price > 0 ? PriceMessageFactory.Create(paid) : null };
        foreach (Msg.BaseEndMissionRequest completion in completions)
        {
            ActiveMission mission = modelPlayer.Avanpost.GetActiveMission(completion.Index);
            if (IsForAd(completion)) CountAdView(placement);
            // The end time 0 marks the mission as completed. If it is not taken now, it stays in
            // the active missions and a later request can collect it.
            SetMissionEnd(mission, 0);
            if (completion.CompleteAndTake) response.CompleteMissionResponse.Add(TakeMission(mission));
        }

        // Read after the loop, so that it includes a view counted there.
        response.CompleteMissionAdCooldown = GetAdCooldown(placement);
        return response;
    }

    private void SetMissionEnd(ActiveMission mission, long ticks) =>
        mission.CompleteTime = modelPlayer.Garage.Cars[mission.CarIndex].ReturningTime = ticks;

    /// <summary>
    /// Finish removes the mission from the outpost and adds fame and faction points, but the object
    /// still supplies the items and currencies. The caller must have made sure that the items fit.
    /// </summary>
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
