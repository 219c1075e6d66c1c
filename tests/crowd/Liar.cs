using Tarnel.Rpc.Payload;

namespace Cinderlot.Crowd;

/// <summary>Ends what a player was doing: a trick has cost him his connection.</summary>
internal sealed class MischiefDone : Exception;

/// <summary>Now and then plays a trick in place of a player's next call, and tells the auditor what it may lead to.</summary>
internal sealed class Liar(Device device, Auditor auditor, Report report, Random random)
{
    private static readonly string[] GoodOnlyOnce =
    [
        "BattleTurn", "BattleEnd", "ArenaBattleEnd", "LootSync", "Recall", "UnloadCar", "AcceptMission", "CompleteMissions", "BuyHero",
        "PromoteHero", "UpgradeCar", "EquipEquipment", "ReturnHero", "GetDailyQuestsRewards", "SetQuestInteractiveReached", "GoOnMap",
    ];

    // Whether these have run or not, the next login must show the same wealth.
    private static readonly string[] WorthNothing =
    [
        "BattleTurn", "StartMovingOnMap", "StartFight", "StartMapBattle", "CheckForLoot", "EquipEquipment", "ReserveOffer", "UnloadCar",
        "ReturnHero", "StartPvp", "AcceptMission",
    ];

    public async Task ConsiderMischiefAsync(Call next, Picture me, BattleBot bot, IEnumerable<string> givenAnswers)
    {
        if (random.Next(next.Method == "BattleTurn" ? 100 : 10) > 0) return;

        if (random.Next(3) == 0) await CutAsync(next, me);
        else if (GoodOnlyOnce.Contains(device.LastCall!.Method)) await LieAsync(device.LastCall, me);
        else await LieAsync(Lies(me, bot, givenAnswers).Where(lie => lie.Method != next.Method).MinBy(_ => random.Next())!, me);
        throw new MischiefDone();
    }

    private async Task LieAsync(Call lie, Picture me)
    {
        auditor.ExpectNoGain(me, lie);
        try
        {
            await device.Line.CallAsync(lie);
            report.Count(lie.Method, Outcome.LieAnswered);
        }
        catch (RemotingException error) when (error.StatusCode == RemotingException.StatusCodeEnum.Internal)
        {
            report.Count(lie.Method, Outcome.LieRefused);
        }
    }

    /// <summary>Hangs up on a call, or logs in on a second device while it runs.</summary>
    private async Task CutAsync(Call call, Picture me)
    {
        report.Count(call.Method, Outcome.Cut);
        Task<List<object?>> answer = device.Line.CallAsync(call);
        if ((WorthNothing.Contains(call.Method) ? new Terms(Price: null) : call.Terms) is { } terms)
        {
            auditor.ExpectAllOrNothing(me, call.Method, terms);
            _ = answer.ContinueWith(ended => ended.Exception, TaskScheduler.Default);
        }
        else
        {
            // Only the answer tells what dice or story bring, so the line is cut right behind it: all of it must have been kept.
            (await answer).ForEach(me.Hear);
            auditor.ExpectSame(me, $"a cut behind {call.Method}");
        }

        if (random.Next(2) == 0) await device.LogInAsync();
    }

    private IEnumerable<Call> Lies(Picture me, BattleBot bot, IEnumerable<string> givenAnswers)
    {
        int absurd = random.GetItems([-1, -1000, int.MinValue, int.MaxValue, 1 << 30], 1)[0];
        ulong hero = me.AtHome.FirstOrDefault()?.Id ?? 0;
        ulong offer = me.Data.Shop.SoftCommonStock.Offers.MinBy(_ => random.Next())?.Id ?? 0;
        if (me.Map is { } map)
        {
            yield return new("UnloadCar", map.CarOnMapIndex);
            yield return new("DoubleReward", map.CarOnMapIndex);
            foreach (QuestChipResponse far in map.Quests.Where(chip => !chip.Position.Equals(map.PlayerPosition)))
                yield return new("SetQuestInteractiveReached", new InteractiveReachedRequest(far.Key, 0));
        }

        yield return new("Recall");
        yield return new("BattleEnd", true);
        yield return new("ArenaBattleEnd", true);
        yield return new("BattleTurn", new BattleTurnRequest { SkipStep = true, ActiveCreatureId = me.Heroes.FirstOrDefault()?.Id ?? 0 });
        yield return new("LootSync", new LootSyncRequest { ChangedStackableItems = { ["questitem_medkit"] = absurd } });
        yield return new("GoOnMap", new GoOnMapRequest("location_greatplains", 0, [hero, hero]));
        yield return new("StartPvp", new StartPvpRequest([hero, hero, hero, hero], bot.Tactics, 4 * bot.PowerOf(me.AtHome.Take(1))));
        yield return new("SetQuestDialogueOption", givenAnswers.Where(IsNotOffered).MinBy(_ => random.Next()) ?? "");
        yield return new("AddFuelForHard", new AddFuelForHardRequest(absurd, 500));
        yield return new("AddFuelForHard", new AddFuelForHardRequest(0, absurd));
        yield return new("ForceReturnCar", new ForceReturnCarMessage(0, absurd));
        yield return new("PurchaseOffer", new PurchaseOfferRequest(offer, absurd));
        yield return new("CraftItem", new CraftItemRequest("recipe_medkit", absurd));
        yield return new("CompleteMissions", new CompleteMissionRequest(new BaseEndMissionRequest(1, 0, true, absurd)));
        yield return new("RemoveWorkerFromBuilding", new ChangeWorkersCountData(absurd, (int)ResourceEnum.Scrap));
        yield return new("DismissHeroWithExpandInventory", new DismissHeroWithExpandInventoryRequest(0, [new(0, absurd)]));

        bool IsNotOffered(string answer) => me.Waiting?.Dialogue?.Options.All(option => option.Key != answer) ?? true;
    }
}
