using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private const int MaxBatchesPerCall = 200;

    // The groups of quest changes that the running call of ProcessInfos has processed or is processing, in the order in which it started
    // them. Null if no call is running.
    private List<QuestInfos>? callstaskInfos;

    /// <summary>
    /// Applies the effects of the quests. Afterwards, <paramref name="infos"/> contains all changes that the client must receive.
    /// </summary>
    /// <remarks>
    /// A gift changes the player's items, which may advance other quests, which call this method again. A nested call applies its effects
    /// immediately, and leaves its <paramref name="infos"/> empty. The outermost call then reports all changes.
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

        // If an update does not contain the open dialogue, the client closes it. The dialogue is therefore always added.
        if (modelPlayer.Quests.GetOpenDialogue() is { } dialogue && !infos.Contains(dialogue.ID)) infos.Fill(dialogue);

        // Save immediately, so that no player must repeat a choice or a dialogue after a crash. During the login, this is not necessary,
        // because the next login would start with the same state.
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
            // Two quests could endlessly give and take the same item. They are halted before this causes a stack overflow.
            if (batches.Count > MaxBatchesPerCall) modelPlayer.Quests.Halt(info.ID);

            // All rewards are stored before the first gift. A gift of one quest may complete another one, whose reward must be known by
            // then.
            goods.AnnounceReward(info);
        }

        ProcessSpawns(batch);
        foreach (QuestInfo info in batch)
        {
            ProcessLocations(info.Location);
            ProcessBuildings(info.Building);
            ProcessOffers(info);
            goods.Transfer(info);
            ProcessWorkers(info);
            ProcessBlueprints(info);
            RemoveObsoleteDrawings(info);
            ProcessChangeHp(info);
            ProcessGoToLocation(info);
        }
    }

    private void ProcessSpawns(QuestInfos batch)
    {
        if (modelPlayer.Map.Current is not { } map) return;

        // Remove objects before adding new ones. Otherwise, an object that a step removes and adds again would be missing.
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
    /// Locks the design of an item that the quest has taken, if the same quest gives this design and no workshop level unlocks it. The
    /// player does not need it any more.
    /// </summary>
    private void RemoveObsoleteDrawings(QuestInfo info)
    {
        if (info.ConsumedItemKeys is not { Count: > 0 } taken) return;

        IDrawing[] obsolete =
        [
            .. from row in stuff.Get<CraftItemTable>()
               where row.ForgeLevel == 0 && taken.ContainsKey(row.ItemKey) && GivesDrawing(info.ID, row.Key)
               select modelPlayer.Workshop.Forget(row.Key) into drawing
                  where drawing is not null
                  select drawing,
        ];
        if (obsolete.Length > 0) Send(Pushes.DrawingsUnlocked, new Msg.DrawingsUnlocked(obsolete.Select(Msg.DrawingMessageFactory.Create)));
    }

    private bool GivesDrawing(ushort questID, string drawingKey) =>
        stuff.Quests.Single(quest => quest.ID == questID).Values.Any(node => node.GetInfo().AddBlueprints?.ContainsKey(drawingKey) == true);

    private void ProcessChangeHp(QuestInfo info)
    {
        if (info.ChangeHp == 0 || modelPlayer.CarOnMap is not { } car) return;

        // A quest can hurt heroes, but not kill them.
        foreach (Hero hero in car.ReservedHeroes)
            hero.Health = Math.Clamp(hero.Health + hero.MaxHealth * (info.ChangeHp / 100m), 1, hero.MaxHealth);
    }

    private void ProcessGoToLocation(QuestInfo info)
    {
        if (info.GotoLocation is not { } target) return;

        // After an update of the quests, a quest can move the car although the player is in town, or to a location that is locked for him.
        // If this caused an exception during the login, he could never log in again.
        if (pushesMuted && !modelPlayer.Map.OnMap)
        {
            info.GotoLocation = null;
            return;
        }

        MapInfo map = modelPlayer.Map.Current ?? throw new InvalidOperationException("You use node GoToLocation from town");
        if (target.Key != map.Key)
        {
            Garage garage = modelPlayer.Garage;
            target.Changed = true;
            SetMap(pushesMuted ? garage.FindLocation(target.Key)! : garage.GetLocation(target.Key), map.CurrentCarIndex, map.CurrentFuel);
            AnnounceLocation();
        }

        if (target.Position is { } cell) modelPlayer.Map.MapInfo!.PlayerPosition = new Int2(cell.X, cell.Y);
    }
}
