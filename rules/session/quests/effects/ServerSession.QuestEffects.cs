using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private const int MostBatchesInOneCall = 200;

    // The batches of the outermost ProcessInfos that is running, in the order in which they began.
    private List<QuestInfos>? callstaskInfos;

    /// <summary>Carries out the effects that the quests ask for. Afterwards the batch holds all that the client must be told.</summary>
    /// <remarks>
    /// Reentrant: a gift changes the player's items, which may advance other quests, which call this again. Such a nested batch is carried
    /// out at once and left empty; the outermost one reports for all.
    /// </remarks>
    internal void ProcessInfos(QuestInfos infos)
    {
        if (infos.IsEmpty) return;

        if (callstaskInfos is not null)
        {
            ProcessBatch(infos.Detach(), callstaskInfos);
            return;
        }

        List<QuestInfos> batches = callstaskInfos = [];
        try
        {
            ProcessBatch(infos.Detach(), batches);
        }
        finally
        {
            callstaskInfos = null;
        }

        foreach (QuestInfos batch in batches)
            infos.FillProcessed(batch);
    }

    internal void SendInfos(QuestInfos infos)
    {
        if (infos.IsEmpty) return;

        // A client closes the talk that an update does not mention.
        if (modelPlayer.Quests.GetOpenTalk() is { } talk && !infos.Contains(talk.ID)) infos.Fill(talk);

        // Save at once, so that a crash makes nobody repeat a choice or a dialogue. That is not needed during a login: the next one would
        // begin with the same state.
        if (!pushesMuted) RequestCheckpoint();
        Send(Pushes.UpdateQuests, QuestsFactory.GetQuestResponse(infos, modelPlayer, stuff, infos.HasInteractive, infos.HasDownTown));
        infos.Free();
    }

    private void ProcessAndSend(QuestInfos infos)
    {
        ProcessInfos(infos);
        SendInfos(infos);
    }

    private void ProcessBatch(QuestInfos batch, List<QuestInfos> batches)
    {
        batches.Add(batch);
        var goods = new QuestGoods(modelPlayer, itemFactory);
        foreach (QuestInfo info in batch)
        {
            // A quest that keeps giving and taking the same thing would overflow the stack.
            if (batches.Count > MostBatchesInOneCall) modelPlayer.Quests.Halt(info.ID);

            // Before any gift: one quest's gift may complete another, whose promise must be known by then.
            goods.Promise(info);
        }

        ProcessSpawns(batch);
        foreach (QuestInfo info in batch)
        {
            ProcessLocations(info.Location);
            ProcessBuildings(info.Building);
            ProcessOffers(info);
            goods.Exchange(info);
            ProcessWorkers(info);
            ProcessBlueprints(info);
            TakePlansBack(info);
            ProcessChangeHp(info);
            ProcessGoToLocation(info.GotoLocation);
        }
    }

    private void ProcessSpawns(QuestInfos batch)
    {
        if (modelPlayer.Map.Current is not { } map) return;

        // Remove before adding, or a chip that one step removes and spawns again would be missing.
        map.RemoveChips(batch.GetSpawnsToRemove());
        if (batch.GetSpawns(map.Key, immediate: true) is not { Count: > 0 } spawns) return;

        ImmediateSpawnQuestChips(spawns);
        modelPlayer.Quests.MarkSpawnsPlaced(map.Key);
    }

    private void ProcessLocations(LocationInfo? info)
    {
        if (info is null) return;

        if (info.All) modelPlayer.Garage.UnlockAll();
        else modelPlayer.Garage.UpdateLocationStatus(info.Locations);
        modelPlayer.UpdateDungeonLevel(stuff);
    }

    private void ProcessBuildings(BuildingInfo? info)
    {
        if (info is not null) modelPlayer.Downtown.Unlock(info.All ? modelPlayer.Downtown.Buildings.Keys : info.Buildings);
    }

    private void ProcessOffers(QuestInfo info)
    {
        foreach (string offerKey in info.Offers ?? [])
        {
            foreach (ShopSpecialOffersKeys row in SpecialOfferTriggers.GetRows(new QuestNodeReachedIngameEvent(offerKey), stuff))
                TryAddSpecialOffer(row);
        }
    }

    private void ProcessWorkers(QuestInfo info)
    {
        foreach ((ResourceEnum resource, int amount) in info.AddWorkers ?? [])
            modelPlayer.Manor.GetBuilding(resource).AddMaxWorkers(amount);
    }

    private void ProcessBlueprints(QuestInfo info)
    {
        if (info.AddBlueprints is not { Count: > 0 }) return;

        var unlocked = new Msg.DrawingsUnlocked();
        foreach (string key in info.AddBlueprints.Keys)
        {
            IReceipt receipt = modelPlayer.Workshop.Receipts.GetValueOrDefault(key) ?? DrawingFactory.Create(key, stuff, stuffHelper);
            unlocked.Drawings.Add(Msg.DrawingMessageFactory.Create((IDrawing)modelPlayer.Workshop.Learn(receipt)));
        }

        Send(Pushes.DrawingsUnlocked, unlocked);
    }

    /// <summary>
    /// Removes the design of an item that the quest has taken, if the quest itself had given the design away: it has no further use.
    /// </summary>
    private void TakePlansBack(QuestInfo info)
    {
        if (info.ConsumedItemKeys is not { Count: > 0 } taken) return;

        IDrawing[] useless =
        [
            .. from row in stuff.Get<CraftItemTable>()
               where row.ForgeLevel == 0 && taken.ContainsKey(row.ItemKey) && HandsOut(info.ID, row.Key)
               select modelPlayer.Workshop.Forget(row.Key) into plan
               where plan is not null
               select plan,
        ];
        if (useless.Length > 0) Send(Pushes.DrawingsUnlocked, new Msg.DrawingsUnlocked(useless.Select(Msg.DrawingMessageFactory.Create)));
    }

    private bool HandsOut(ushort questID, string plan) =>
        stuff.Quests.Single(quest => quest.ID == questID).Values.Any(node => node.GetInfo().AddBlueprints?.ContainsKey(plan) == true);

    private void ProcessChangeHp(QuestInfo info)
    {
        if (info.ChangeHp == 0 || modelPlayer.CarOnMap is not { } car) return;

        // Nobody dies of a conversation.
        foreach (Hero hero in car.ReservedHeroes)
            hero.Health = Math.Clamp(hero.Health + hero.MaxHealth * (info.ChangeHp / 100m), 1, hero.MaxHealth);
    }

    private void ProcessGoToLocation(GotoLocationInfo? target)
    {
        if (target is null) return;

        MapInfo map = modelPlayer.Map.Current ?? throw new InvalidOperationException("You use node GoToLocation from town");
        if (target.Key != map.Key)
        {
            target.Changed = true;
            SetMap(modelPlayer.Garage.GetLocation(target.Key), map.CurrentCarIndex, map.CurrentFuel);
            AnnounceLocation();
        }

        if (target.Position is { } cell) modelPlayer.Map.MapInfo!.PlayerPosition = new Int2(cell.X, cell.Y);
    }
}
