/*
 * Keeps the notice board filled and sells refreshes and slots for it. New boards come from
 * GenerateMissions and reach the outpost in two ways: a free delivery goes through
 * ReplaceMissions, which also restarts the timer and the refresh price, while a paid refresh
 * replaces just the missions. The client gets the board as the answer to its own request or as a
 * push from SendMissions. Prices are computed from counters in the outpost, so they must be read
 * before a counter is raised.
 */
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Offers missions on the outpost's notice board.
public partial class ServerSession
{
    /// <summary>
    /// Pushes a board if a free set was due. Otherwise this method sends nothing.
    /// </summary>
    [RemotingMethod(nameof(Calls.AvanpostTimerTick))]
    public void AvanpostTimerTick()
    {
        if (TryDeliverMissions()) SendMissions();
    }

    [RemotingMethod(nameof(Calls.ForceRefreshMissions))]
    public Msg.ForceRefreshMissionsResponse ForceRefreshMissions()
    {
        Avanpost avanpost = modelPlayer.Avanpost;
        Price price = avanpost.RefreshPrice;
        wallet.CheckPayment(price);
        // Generation can throw if a reward table has no matching row. It therefore runs before the
        // payment, so that a failure costs the player nothing.
        List<AvailableMission> board = GenerateMissions();

        wallet.Pay(price, "Force refresh missions");
        avanpost.ForceRefreshCounter++;
        // ReplaceMissions would be wrong here: it would shift the delivery timer and reset the
        // counter that was just raised. The response below already quotes the price of the next
        // refresh.
        avanpost.AvailableMissions.Set(board);
        return new Msg.ForceRefreshMissionsResponse(GetMissionsResponse(), PriceMessageFactory.Create(price), avanpost.ForceRefreshCounter);
    }

    [RemotingMethod(nameof(Calls.UnlockMissionsSlot))]
    public Msg.UnlockMissionSlotResponse UnlockMissionsSlot(ulong id)
    {
        Avanpost avanpost = modelPlayer.Avanpost;
        AvailableMission mission = avanpost.AvailableMissions.TryGet(offered => offered.Id == id)
            ?? throw new NullReferenceException($"Available missions not contain mission with id - {id}");
        Price price = avanpost.SlotPrice;

        wallet.Pay(price, "Open mission slot");
        // The counter opens the slot on boards generated later, and the flag opens it on the
        // mission that the player chose.
        avanpost.MissionsSlotsPurchased++;
        mission.IsLocked = false;

        // If the notice board was replaced before the request arrived, the client does not know yet which mission is now in the slot.
        IReadOnlyList<AvailableMission> board = avanpost.AvailableMissions.CurrentObjects;
        // A board is generated with its locked missions last, so the first locked one is in the
        // slot that was just bought.
        if (!board.Contains(mission) && board.FirstOrDefault(offered => offered.IsLocked) is { } replacement)
        {
            replacement.IsLocked = false;
            SendMissions();
        }

        return new Msg.UnlockMissionSlotResponse(
            PriceMessageFactory.Create(avanpost.SlotPrice), PriceMessageFactory.Create(price), avanpost.MissionsSlotsPurchased);
    }

    /// <summary>Updates the missions and the daily counter, and then describes the outpost.</summary>
    private Msg.AvanpostStartDataResponse GetAvanpostStartData()
    {
        Avanpost avanpost = modelPlayer.Avanpost;
        // A player without a board gets one whatever the timer says. This step and the next two
        // must precede the response, which reads the state they change.
        if (!avanpost.AvailableMissions.Setted) avanpost.ReplaceMissions(GenerateMissions());
        TryDeliverMissions();
        avanpost.UpdateMissionsCounter();

        MissionsStruct balance = stuff.GlobalVariables.Missions;
        // The time until the daily reset is a day minus the ticks since midnight UTC: six hours at
        // 18:00, and a full day at midnight itself.
        return new Msg.AvanpostStartDataResponse
        {
            FameResponse = Converter.TakeFameResponse(avanpost.FameLevel.Level, avanpost.FameLevel.Points),
            FactionsResponse = new(avanpost.Factions.Select(faction => Converter.GetFaction(faction, stuff))),
            RefreshMissionsResponse = GetMissionsResponse(),
            MissionsCounter = avanpost.MissionsCounter,
            MissionsLimitRefreshInterval = Avanpost.DailyTimerInterval,
            MissionsLimitRefreshTimeLeft = Avanpost.DailyTimerInterval - clock.UtcNow().Ticks % Avanpost.DailyTimerInterval,
            UnlockSlotPrice = PriceMessageFactory.Create(avanpost.SlotPrice),
            ActiveMissions = { avanpost.ActiveMissions.Select(mission => Converter.GetActiveMission(mission, stuff)) },
            FreeCompleteTreshold = balance.FreeSkipTreshold,
            AdCompleteTreshold = balance.AdSkipTreshold,
            PriceForMinute = balance.TimerSkipHardCost,
            DeliveryTimer = TimerMessageFactory.Create(avanpost.DeliveryTimer),
            FameLevelsStuff =
            {
                stuff.Get<JobsFameLevels>().Select(row => new Msg.FameStuffResponse(row.Level, row.FameReq, row.DailyMissionsAmount)),
            },
            FactionLevelsStuff =
            {
                stuff.Get<JobsFactionLevelReq>().Select(row => new Msg.FactionStuffResponse(row.Level, row.RespectAmount)),
            },
            RewardSXFame = balance.RewardSXFameMod,
            RewardSXFaction = balance.RewardSXRelationshipMod,
            AdMissionTimerReduce = balance.AdTimerSkip,
            MissionsTimerReduceAdCooldown = GetAdCooldown(modelPlayer.AdCooldowns.GetMissionsTimerSkip()),
            CompleteMissionAdCooldown = GetAdCooldown(modelPlayer.AdCooldowns.GetAvanpostCompleteMission()),
        };
    }

    private bool TryDeliverMissions() => TryDeliver(modelPlayer.Avanpost.DeliveryTimer, () =>
    {
        // If the timer does not shift, the board and the refresh counter stay as they are.
        if (!modelPlayer.Avanpost.DeliveryTimer.TryShift()) return false;

        modelPlayer.Avanpost.ReplaceMissions(GenerateMissions());
        return true;
    });

    private void SendMissions() => Send(
        Pushes.AvanpostTimerTickResponse,
        new Msg.AvanpostTimerTickResponse(GetMissionsResponse(), modelPlayer.Avanpost.DeliveryTimer.ReadyTime.Ticks));

    /// <summary>
    /// The generator holds no progress of its own. Ids and random numbers continue from the
    /// player's objects, so a new instance can be made for each board.
    /// </summary>
    private List<AvailableMission> GenerateMissions() =>
        new MissionGenerator(stuff, modelPlayer.Avanpost, modelPlayer.IdGenerator, modelPlayer.Random, GenerateItem).GenerateMissions();

    private Msg.RefreshMissionsResponse GetMissionsResponse() => new(
        PriceMessageFactory.Create(modelPlayer.Avanpost.RefreshPrice),
        modelPlayer.Avanpost.AvailableMissions.CurrentObjects.Select(mission => Converter.GetAvailableMission(mission, stuff)));
}
