using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Lib.Model.Shop;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Tests.Records;
using Save = Brassfold.Cinderlot.Lib.Save;

namespace Brassfold.Cinderlot.Tests.Rules.Saves;

/// <summary>Loads saves from before designers have changed tables or quests.</summary>
public sealed class UpdatedTablesTests
{
    private readonly Game game = Game.Register();
    private readonly SavedPlayer record;

    public UpdatedTablesTests() => record = FullRecord.Create(game.Stuff, game.Host.Time);

    [Theory]
    [InlineData("elsewhere", true)]
    [InlineData("location_zapchurch", false)] // still exists, and the player's quest log leads there
    public async Task A_quest_continues_with_the_marker_and_the_dialogue_that_its_nodes_now_define(string savedLocation, bool isMoved)
    {
        (ushort quest, Spawn marker) = (
            from sender in game.Stuff.Quests
            from node in sender.Values
            let spawn = node.GetInfo().Spawn?.FirstOrDefault()
            where spawn is { SpawnType: SpawnTypeEnum.Interactive } && spawn.LocationID == record.Map.CurrentMap.Key
            select (sender.ID, spawn)).First();
        Save.V16.Quest story = record.Quests.Single(saved => saved.ID == quest);
        story.Spawns.Clear();
        story.Spawns.Add(SavedMarker(marker.NodeID, "renamed", savedLocation, new Save.Position(0, 0)));
        uint spawner = IDResolver.GetUID(quest, marker.NodeID);
        record.Map.CurrentMap.Quests.Add(new Save.V5.QuestChip("renamed", false, new(0, 0), spawner, "", false));
        Save.V16.Quest talk = record.Quests.First(saved => saved.Dialogue is not null);
        talk.Dialogue.Key = "renamed";
        Save.V16.Quest next = record.Quests.First(saved => saved.State == (int)QuestStateEnum.Unavailable);
        next.Log = new() { Title = "renamed", Location = "elsewhere" };

        await LoginAsync();

        Spawn restored = game.Player.Quests.Find((int)story.ID)!.Info.Spawn!.Single(spawn => spawn.NodeID == marker.NodeID);
        Assert.Equal(
            (marker.EntityID, isMoved ? marker.LocationID : savedLocation, isMoved ? marker.SpawnPositions[0].X : 0),
            (restored.EntityID, restored.LocationID, restored.SpawnPositions[0].X));
        Assert.Equal(marker.EntityID, game.Player.Map.MapInfo!.Quests.Single(chip => chip.SpawnerID == spawner).Key);
        Lib.Storage.Quests.IQuest GraphOf(Save.V16.Quest saved) => game.Stuff.Quests.Single(known => known.ID == saved.ID);
        Assert.Equal(
            GraphOf(talk)[(ushort)talk.Current].GetInfo().Dialogue?.Key, game.Player.Quests.Find((int)talk.ID)!.Info.Dialogue?.Key);
        Assert.Equal(LogInfo.GetInitial(GraphOf(next)), game.Player.Quests.Find((int)next.ID)!.Info.Log);
    }

    [Theory]
    [InlineData(false, false, false)] // the update has added the marker
    [InlineData(true, false, false)] // the update has reused the ID of the node that had placed the marker
    [InlineData(true, true, false)]
    [InlineData(true, false, true)] // the update has replaced this node by one with another ID
    public async Task After_an_update_a_quest_places_the_marker_for_which_it_waits_now_or_after_a_dialogue(
        bool isSaved, bool talksFirst, bool isDeleted)
    {
        (uint quest, uint node, string marker, uint other) = (
            from story in World.Story.Quests
            from wait in story.Nodes
            from condition in wait.Transitions.SelectMany(transition => transition.Conditions)
            where condition.EventID == EventID.InteractiveReached.LocalID
            from sender in story.Nodes
            where sender.Type == (int)NodeTypeEnum.AddSpawn && sender.EntityID != condition.EntityID
            where sender.Count == (int)SpawnTypeEnum.Interactive
            let talk = story.Nodes.FirstOrDefault(node => node.Type == (int)NodeTypeEnum.Menu)
            where talk is not null
            select (story.LocalID, (talksFirst ? talk : wait).LocalID, condition.EntityID, sender.LocalID)).First();
        if (isDeleted) other = ushort.MaxValue - 1;
        Save.V16.Quest saved = record.Quests.Single(saved => saved.ID == quest);
        saved.Current = node;
        saved.State = (int)QuestStateEnum.Active;
        saved.Spawns.Clear();
        if (isSaved)
        {
            saved.Spawns.Add(SavedMarker(other, marker, record.Map.CurrentMap.Key, new Save.Position(0, 0)));
            record.Map.CurrentMap.Quests.Clear();
            record.Map.CurrentMap.Quests.Add(
                new Save.V5.QuestChip(marker, false, new(0, 0), IDResolver.GetUID((ushort)quest, (ushort)other), "", false));
        }

        await LoginAsync();

        Spawn placed = Assert.Single(game.Player.Quests.Find((int)quest)!.Info.Spawn!);
        Assert.Equal((marker, false), (placed.EntityID, placed.NodeID == other)); // otherwise, the quest could not remove the marker
        if (!isSaved) return;
        QuestChip chip = Assert.Single(game.Player.Map.MapInfo!.Quests);
        Assert.Equal((marker, IDResolver.GetUID((ushort)quest, placed.NodeID)), (chip.Key, chip.SpawnerID));
    }

    /// <summary>In all cases, a later node of the quest still places a marker with the old name.</summary>
    [Theory]
    [InlineData(false, false)] // the player is in a dialogue
    [InlineData(false, true)]
    [InlineData(true, false)]
    public async Task A_renamed_marker_keeps_its_old_name_only_if_the_quest_still_waits_for_it(bool isAwaited, bool isMoved)
    {
        (Lib.Storage.Quests.IQuest quest, Spawn renamed, Spawn other) = FindTwoMarkers();
        var visit = new Entities();
        visit.SetAction(EventID.InteractiveReached.LocalID, other.EntityID);
        Save.V16.Quest saved = record.Quests.Single(saved => saved.ID == quest.ID);
        saved.Current = quest.Values.First(node =>
            isAwaited ? node.HasNext(visit) && !node.HasNext(new Entities()) : node is Lib.Storage.Quests.DialogueNode).ID;
        saved.State = (int)QuestStateEnum.Active;
        saved.Spawns.Clear();
        IEnumerable<Save.Position> cells = renamed.SpawnPositions.Select(cell => new Save.Position(isMoved ? cell.X + 1 : cell.X, cell.Y));
        saved.Spawns.Add(SavedMarker(renamed.NodeID, other.EntityID, renamed.LocationID, cells));

        await LoginAsync();

        Spawn restored = Assert.Single(game.Player.Quests.Find(quest.ID)!.Info.Spawn!);
        Assert.Equal((isAwaited ? other : renamed).EntityID, restored.EntityID);
    }

    [Fact]
    public async Task If_an_update_renames_one_of_two_markers_with_the_same_name_the_map_shows_both()
    {
        (Lib.Storage.Quests.IQuest quest, Spawn renamed, Spawn other) = FindTwoMarkers();
        Spawn[] markers = [renamed, other];
        Save.V16.Quest saved = record.Quests.Single(saved => saved.ID == quest.ID);
        saved.Current = quest.Values.First(node => node is Lib.Storage.Quests.DialogueNode).ID;
        saved.State = (int)QuestStateEnum.Active;
        saved.Spawns.Clear();
        record.Map.CurrentMap.Quests.Clear();
        foreach (Spawn marker in markers)
        {
            Save.Position cell = new(marker.SpawnPositions[0].X, marker.SpawnPositions[0].Y);
            saved.Spawns.Add(SavedMarker(marker.NodeID, other.EntityID, marker.LocationID, cell));
            record.Map.CurrentMap.Quests.Add(
                new Save.V5.QuestChip(other.EntityID, false, cell, IDResolver.GetUID(quest.ID, marker.NodeID), "", false));
        }

        await LoginAsync();

        Assert.Equal(
            markers.Select(marker => (marker.EntityID, IDResolver.GetUID(quest.ID, marker.NodeID))).Order(),
            game.Player.Map.MapInfo!.Quests.Select(chip => (chip.Key, chip.SpawnerID)).Order());
    }

    [Fact]
    public async Task After_an_update_the_workshop_has_all_rarities_of_its_level_and_the_shop_offers_only_what_can_still_be_bought()
    {
        record.Workshop.Level = game.Stuff.GlobalVariables.Craft.RareUnlock;
        record.Workshop.Rarities.Clear();
        record.Workshop.Rarities.Add((int)RarityEnum.Common);
        ShopGoldOffers[] rows = [.. game.Stuff.Get<ShopGoldOffers>().Skip(1).Take(2)];
        record.Shop.PurchasedOffersTimeLimited.Add(
            new Save.V7.GoldLimit(rows[1].Key, rows[1].ItemAmount + 1, game.Host.Time.GetUtcNow().UtcTicks));
        record.Shop.HardCommonStock.Offers.Clear();
        record.Shop.HardCommonStock.Offers.Add(rows.Select((row, index) => new Save.V16.Offer
        {
            Id = 9_000 + (ulong)index,
            Key = row.Key,
            Price = new(),
            IsRepurchasable = true,
            Quantity = row.ItemAmount + 5,
            LimitType = (int)OfferLimitType.Gold,
        }));

        await LoginAsync();

        Assert.Equal(
            [RarityEnum.Common, RarityEnum.Uncommon, RarityEnum.Rare],
            game.Player.Workshop.Rarities.Values.Where(info => info.IsUnlocked).Select(info => info.Rarity).Order());
        CommonOffer offer = Assert.Single(game.Player.Shop.HardCommonStock.CurrentObjects);
        Assert.Equal((rows[0].Key, rows[0].ItemAmount), (offer.Key, offer.Quantity));
    }

    [Fact]
    public async Task A_hero_who_wears_too_many_items_for_a_slot_after_an_update_can_still_replace_them()
    {
        Save.V16.Item[] jewelry =
        [
            .. game.Stuff.Get<EquipmentCommonTable>().Where(row => row.Slot == EquipmentSlotEnum.Jewelry).DistinctBy(row => row.Type).Take(3)
                .Select((row, index) => new Save.V16.Item { Type = (int)ItemEnum.EquipmentItem, Key = row.Key, Id = 9_000 + (ulong)index }),
        ];
        Save.V16.Hero hero = record.Heroes[0];
        hero.EquipmentItems.Clear();
        for (int slot = 0; slot < 3; slot++) hero.EquipmentItems.Add(slot, jewelry[slot]);
        Save.V16.Item spare = new(jewelry[1]) { Id = 9_100 };
        record.Inventory.Items.EquipmentItems.Add(spare);
        await LoginAsync();

        await game.CallAsync(Calls.EquipEquipment, new Msg.HeroEquipRequest(hero.Id, 1, spare.Id));

        Assert.Equal(spare.Id, game.Player.FindHero(hero.Id).Equipment.Items[1].Id);
    }

    [Fact]
    public async Task An_arena_battle_continues_without_an_opponent_whose_skill_no_longer_exists()
    {
        Game arena = await Game.StartAsync(World.Town);
        await arena.StartPvpAsync();
        await arena.LogoutAsync();
        SavedPlayer fighting = VersionProvider.GetActual(arena.Account, arena.Stuff);
        fighting.BattleProcessor.Enemies[0].ArenaEnemyInfo.Skills[0] = "renamed";
        arena.Account.Store(fighting, VersionProvider.Newest);

        await arena.LoginAsync();

        Assert.Equal(3, arena.Snapshot.BattleInitData.EnemiesData.Count);
    }

    [Fact]
    public async Task A_hero_of_the_last_class_needs_no_promotion_after_an_update_has_inserted_a_class_before_his()
    {
        record.Heroes[0].MasterLevel--;

        await LoginAsync();

        Assert.False(game.Player.FindHero(record.Heroes[0].Id).MasterLevelUpgradeRequired);
    }

    [Fact]
    public async Task Daily_and_weekly_chests_can_be_earned_after_an_update_has_removed_the_dungeon_level_of_the_player()
    {
        record.DailyQuests.Day.DungeonLevel = record.DailyQuests.Week.DungeonLevel = 99;

        await LoginAsync();
        Msg.DailyQuestsMessage tasks = await game.CallAsync(Calls.GetDailyQuestsInitData, game.Host.Time.GetUtcNow().UtcDateTime);

        Assert.NotEmpty(tasks.Day.Rewards);
        Assert.NotEmpty(tasks.Week.Rewards);
    }

    [Fact]
    public async Task A_player_gets_the_points_of_a_task_that_an_update_has_made_easier()
    {
        Save.V19.DailyQuestGroupData week = record.DailyQuests.Week;
        week.Score = 0;
        week.Tasks.Single(task => task.Type == (int)TaskTypeEnum.task_fight).Progress = 1_000;

        await LoginAsync();

        Assert.True(game.Player.DailyQuests.Week!.Score > 0);
    }

    private static Save.V5.Spawn SavedMarker(uint node, string name, string location, params IEnumerable<Save.Position> cells) => new()
    {
        ID = node,
        EntityID = name,
        LocationID = location,
        SpawnType = (int)SpawnTypeEnum.Interactive,
        SpawnCount = 1,
        SpawnPositions = { cells },
    };

    /// <summary>Finds a quest that places two markers with different names.</summary>
    private (Lib.Storage.Quests.IQuest Quest, Spawn First, Spawn Second) FindTwoMarkers() => (
        from quest in game.Stuff.Quests
        let markers = quest.Values.SelectMany(node => node.GetInfo().Spawn ?? Enumerable.Empty<Spawn>())
            .Where(spawn => spawn.SpawnType == SpawnTypeEnum.Interactive).DistinctBy(spawn => spawn.EntityID).ToArray()
        where markers.Length > 1
        select (quest, markers[0], markers[1])).First();

    private Task LoginAsync()
    {
        game.Account.Store(record, VersionProvider.Newest);
        return game.LoginAsync();
    }
}
