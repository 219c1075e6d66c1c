using Tarnel.Rpc.Payload;

namespace Cinderlot.Crowd;

/// <summary>
/// Thrown after a cheating attempt or an interrupted call to cancel the player's current action. The player then logs in again.
/// </summary>
internal sealed class CheatingDone : Exception;

/// <summary>
/// Sometimes replaces a player's next call by a cheating attempt, or closes the connection after this call. Tells the auditor which
/// consequences are allowed.
/// </summary>
internal sealed class Cheater(PlayerConnection device, Auditor auditor, Report report, Random random)
{
    private static readonly string[] UsableOnce =
    [
        nameof(Calls.BattleTurn), nameof(Calls.BattleEnd), nameof(Calls.ArenaBattleEnd), nameof(Calls.LootSync), nameof(Calls.Recall),
        nameof(Calls.UnloadCar), nameof(Calls.AcceptMission), nameof(Calls.CompleteMissions), nameof(Calls.BuyHero),
        nameof(Calls.PromoteHero), nameof(Calls.UpgradeCar), nameof(Calls.EquipEquipment), nameof(Calls.ReturnHero),
        nameof(Calls.GetDailyQuestsRewards), nameof(Calls.SetQuestInteractiveReached), nameof(Calls.GoOnMap),
    ];

    // These calls do not change what CountWealth counts, regardless of whether the server has executed them.
    private static readonly string[] WithoutValue =
    [
        nameof(Calls.BattleTurn), nameof(Calls.StartMovingOnMap), nameof(Calls.StartFight), nameof(Calls.StartMapBattle),
        nameof(Calls.CheckForLoot), nameof(Calls.EquipEquipment), nameof(Calls.ReserveOffer), nameof(Calls.UnloadCar),
        nameof(Calls.ReturnHero), nameof(Calls.StartPvp), nameof(Calls.AcceptMission),
    ];

    public async Task TryCheatAsync(Call next, PlayerState me, BattleBot bot, IEnumerable<string> chosenOptions)
    {
        if (random.Next(next.Method == nameof(Calls.BattleTurn) ? 100 : 10) > 0) return;

        if (random.Next(3) == 0) await InterruptAsync(next, me);
        else if (UsableOnce.Contains(device.LastCall!.Method)) await SendFalseCallAsync(device.LastCall, me);
        else await SendFalseCallAsync(
            GetFalseCalls(me, bot, chosenOptions).Where(falseCall => falseCall.Method != next.Method).MinBy(_ => random.Next())!, me);
        throw new CheatingDone();
    }

    private async Task SendFalseCallAsync(Call falseCall, PlayerState me)
    {
        auditor.ExpectNoGain(me, falseCall);
        try
        {
            await device.Session.CallAsync(falseCall);
            report.Count(falseCall.Method, Outcome.CheatAnswered);
        }
        catch (RemotingException error) when (error.StatusCode == RemotingException.StatusCodeEnum.Internal)
        {
            report.Count(falseCall.Method, Outcome.CheatRejected);
        }
    }

    /// <summary>
    /// Sends a call after which the player disconnects, if possible without waiting for the response. In half of all cases, he first logs
    /// in on a second device.
    /// </summary>
    private async Task InterruptAsync(Call call, PlayerState me)
    {
        report.Count(call.Method, Outcome.Interrupted);
        Task<List<object?>> response = device.Session.CallAsync(call);
        if ((WithoutValue.Contains(call.Method) ? new Terms(Price: null) : call.Terms) is { } terms)
        {
            auditor.ExpectAllOrNothing(me, call.Method, terms);
            _ = response.ContinueWith(ended => ended.Exception, TaskScheduler.Default);
        }
        else
        {
            // Waits for the response and the pushes before it, because only these messages contain random results and quest rewards. At the
            // next login, the player must still have them.
            (await response).ForEach(me.Apply);
            auditor.ExpectSame(me, $"a lost connection after {call.Method}");
        }

        if (random.Next(2) == 0) await device.LogInAsync();
    }

    private IEnumerable<Call> GetFalseCalls(PlayerState me, BattleBot bot, IEnumerable<string> chosenOptions)
    {
        int absurd = random.GetItems([-1, -1000, int.MinValue, int.MaxValue, 1 << 30], 1)[0];
        ulong hero = me.HeroesInTavern.FirstOrDefault()?.Id ?? 0;
        ulong offer = me.Data.Shop.SoftCommonStock.Offers.MinBy(_ => random.Next())?.Id ?? 0;
        if (me.Map is { } map)
        {
            yield return new(nameof(Calls.UnloadCar), map.CarOnMapIndex);
            yield return new(nameof(Calls.DoubleReward), map.CarOnMapIndex);
            foreach (QuestChipResponse far in map.Quests.Where(chip => !chip.Position.Equals(map.PlayerPosition)))
                yield return new(nameof(Calls.SetQuestInteractiveReached), new InteractiveReachedRequest(far.Key, 0));
        }

        yield return new(nameof(Calls.Recall));
        yield return new(nameof(Calls.BattleEnd), true);
        yield return new(nameof(Calls.ArenaBattleEnd), true);
        yield return new(
            nameof(Calls.BattleTurn), new BattleTurnRequest { SkipStep = true, ActiveCreatureId = me.Heroes.FirstOrDefault()?.Id ?? 0 });
        yield return new(nameof(Calls.LootSync), new LootSyncRequest { ChangedStackableItems = { ["questitem_medkit"] = absurd } });
        yield return new(nameof(Calls.GoOnMap), new GoOnMapRequest("location_greatplains", 0, [hero, hero]));
        yield return new(
            nameof(Calls.StartPvp), new StartPvpRequest([hero, hero, hero, hero], bot.Tactics, 4 * bot.PowerOf(me.HeroesInTavern.Take(1))));
        yield return new(nameof(Calls.SetQuestDialogueOption), chosenOptions.Where(IsNotOffered).MinBy(_ => random.Next()) ?? "");
        yield return new(nameof(Calls.AddFuelForHard), new AddFuelForHardRequest(absurd, 500));
        yield return new(nameof(Calls.AddFuelForHard), new AddFuelForHardRequest(0, absurd));
        yield return new(nameof(Calls.ForceReturnCar), new ForceReturnCarMessage(0, absurd));
        yield return new(nameof(Calls.PurchaseOffer), new PurchaseOfferRequest(offer, absurd));
        yield return new(nameof(Calls.CraftItem), new CraftItemRequest("recipe_medkit", absurd));
        yield return new(nameof(Calls.CompleteMissions), new CompleteMissionRequest(new BaseEndMissionRequest(1, 0, true, absurd)));
        yield return new(nameof(Calls.RemoveWorkerFromBuilding), new ChangeWorkersCountData(absurd, (int)ResourceEnum.Scrap));
        yield return new(nameof(Calls.DismissHeroWithExpandInventory), new DismissHeroWithExpandInventoryRequest(0, [new(0, absurd)]));

        bool IsNotOffered(string option) => me.ActiveQuest?.Dialogue?.Options.All(offered => offered.Key != option) ?? true;
    }
}
