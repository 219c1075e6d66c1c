using System.Xml.Linq;
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.BattleReport;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Shared;
using Cinderlot.ContentCompiler;
using Data;

namespace Cinderlot.Content.Tests;

/// <summary>Checks requirements for the content that the server does not check when it loads the content.</summary>
public sealed class PlayabilityTests
{
    [Theory]
    [InlineData(655, 260)] // this quest stage unlocks the daily tasks
    [InlineData(821, 350)] // this quest stage unlocks auto battle
    [InlineData(995, 20)] // this quest stage starts the second battle tutorial
    [InlineData(1484, 60)] // this quest stage starts the third map tutorial
    [InlineData(1691, 190)] // this quest stage unlocks the battle analyzer
    [InlineData(2822, 1000)] // this quest stage unlocks the button that leads from a daily task to the arena
    public void The_story_contains_every_quest_stage_that_the_client_waits_for(uint quest, int stage) =>
        Assert.Contains(World.Quests.Single(q => q.LocalID == quest).Nodes, node => node.Stage == stage);

    [Fact]
    public void No_quest_uses_an_id_for_which_the_server_repairs_the_saved_data_of_an_old_quest() =>
        Assert.Empty(World.Quests.Select(quest => quest.LocalID).Intersect([3374u, 5709u, 3001u, 387u, 5346u]));

    [Fact]
    public void The_story_unlocks_every_building_and_every_location()
    {
        Assert.Empty(Enum.GetNames<BuildingType>().Except(World.Nodes(NodeTypeEnum.UnlockBuilding).Select(node => node.EntityID)));

        // New players start in the first location.
        const string first = "location_tutorial";
        IEnumerable<string> opened = World.Nodes(NodeTypeEnum.UnlockLocation)
            .Where(node => ((LocationFlag)node.Count & (LocationFlag.Lock | LocationFlag.Hidden)) == 0).Select(node => node.EntityID);
        IEnumerable<string> closed = World.Rows("Dungeons").Select(row => row["Key"]).Except([first, .. opened]);
        World.AssertNone(closed.Select(location => $"no quest unlocks {location}"));
        Assert.Equal(first, World.Rows("Dungeons")[0]["Key"]);
    }

    [Fact]
    public void Players_can_get_every_item_that_the_story_requires()
    {
        HashSet<string> obtainable =
        [
            .. Enum.GetNames<CurrencyEnum>(),
            .. Enum.GetNames<ResourceEnum>(),
            .. World.Nodes(NodeTypeEnum.GiveItems, NodeTypeEnum.AddItems).SelectMany(node => node.Entities).Select(entity => entity.Key),
            .. World.Nodes(NodeTypeEnum.GiveBlueprint).SelectMany(node => node.Entities)
                .Select(plan => World.Row("CraftItemDesign", plan.Key)["KeyItem"]),
            .. World.Rows("CraftItemDesign").Where(IsTaughtByTheWorkshop).Select(design => design["KeyItem"]),
            .. World.Rows("CraftEquipmentDesign").Where(IsTaughtByTheWorkshop).Select(design => design["KeyEquipment"]),
            .. World.Rows("JobRewardSpecial").Where(reward => reward["OpenFame"] == "1").Select(reward => reward["Key"]),
            .. World.Rows("TutorialRewards").Select(gift => gift["ItemKey"]),
        ];

        World.AssertNone(
            from node in World.Nodes()
            let awaited = node.AllConditions.Where(condition => condition.WaitsFor(EventID.PlayerHasItem))
            let taken = node.Kind == NodeTypeEnum.ConsumeItems ? node.Entities.Select(entity => entity.Key) : []
            from key in awaited.Select(condition => condition.EntityID).Concat(taken)
            where !obtainable.Contains(key)
            select $"{World.Story.At(node, $"players cannot get {key}")}");

        static bool IsTaughtByTheWorkshop(Sheet.Row design) => design.Number("ForgeLevel") > 0;
    }

    [Fact]
    public void The_story_continues_for_players_who_cannot_afford_their_first_recruit()
    {
        Sheet.Row common = World.Rows("CharacterRarityParam").Single(row => row["CharacterRarity"] == "Common");
        World.AssertNone(
            from node in World.Quests.Single(quest => quest.LocalID == 655).Nodes
            from poor in node.AllConditions
            where poor.WaitsFor(EventID.PlayerHasItem) && poor.EntityID == "Soft" && poor.Type == (int)ConditionTypeEnum.Less
            where poor.Value != common.Number("HireSoft")
            select $"{World.Story.At(node, $"a recruit costs {common["HireSoft"]}, and this asks for less than {poor.Value}")}");
    }

    [Fact]
    public void Each_story_image_on_the_map_is_on_the_cell_of_its_quest_marker()
    {
        var places = XDocument.Load(Path.Combine(World.Folder, "layouts", "map", "StoryPlaces.xml")).Descendants("StoryPlace")
            .Select(place =>
                ($"chip_{(string?)place.Attribute("picture")}", (string?)place.Attribute("land"), (string?)place.Attribute("cell")));
        var markers =
            from marker in World.Nodes(NodeTypeEnum.AddSpawn)
            from position in marker.Positions
            select (marker.EntityID, (string?)marker.EntityKey, (string?)$"{position.X} {position.Y}");
        Assert.Empty(places.Except(markers));
    }

    [Fact]
    public void Each_story_image_on_the_map_appears_at_the_quest_stage_that_adds_its_marker()
    {
        var first = (
            from quest in World.Quests
            from marker in quest.Nodes
            where marker.Kind == NodeTypeEnum.AddSpawn
            orderby quest.LocalID, marker.Stage
            select (Place: marker.EntityID, Since: (quest.LocalID, marker.Stage))).ToLookup(marker => marker.Place, marker => marker.Since);
        World.AssertNone(
            from place in XDocument.Load(Path.Combine(World.Folder, "layouts", "map", "StoryPlaces.xml")).Descendants("StoryPlace")
            let name = (string?)place.Attribute("picture")
            let isAsBefore = (string?)place.Attribute("after") == (place.Attribute("isOld") is null ? "goes" : "stays")
            let entered = ((uint?)place.Attribute("quest") ?? 0, (int?)place.Attribute("sinceStage") ?? 0)
            let since = isAsBefore ? default : first[$"chip_{name}"].First()
            where entered != since
            select $"{name} is marked since stage {since}, not {entered}");
    }

    [Fact]
    public void A_car_without_upgrades_has_enough_fuel_to_reach_every_quest_marker_and_to_drive_home()
    {
        double tank = World.Row("BaseStats", "BaseFuelTank").Number("Value");
        int engine = (int)World.Row("BaseStats", "BaseFuelEfficiency").Number("Value");

        World.AssertNone(
            from spawn in World.Nodes(NodeTypeEnum.AddSpawn)
            let map = World.Location(spawn.EntityKey)
            let place = World.Row("Dungeons", spawn.EntityKey)
            let stepPrice = MapHelper.MovementCost(spawn.EntityKey, (int)place.Number("CostMovement"), engine)
            from cell in spawn.Positions
            let steps = map.StepsFrom(new Int2(cell.X, cell.Y))
            let fuel = place.Number("CostTravel") + (steps[map.Start] + steps[map.Exit]) * stepPrice
            where fuel > tank
            select $"{spawn.EntityID} needs {fuel} fuel, but the tank contains only {tank}");
    }

    [Fact]
    public void Squads_of_medium_and_high_threat_never_appear_next_to_the_paths_to_and_from_quest_markers() => World.AssertNone(
        from spawn in World.Nodes(NodeTypeEnum.AddSpawn)
        from position in spawn.Positions
        let map = World.Location(spawn.EntityKey)
        let marker = new Int2(position.X, position.Y)
        from path in new[] { map.PathTo(marker, map.Start), map.PathTo(map.Exit, marker) }
        from cell in map.Cells
        where map[cell] is ThreatLevelEnum.Medium or ThreatLevelEnum.High && path.Exists(passed => MapHelper.InRadius(passed, cell, 1))
        select $"{spawn.EntityKey}: a strong squad may appear on {cell}, next to the path to {spawn.EntityID}");

    /// <summary>
    /// Squads for veterans would defeat players who follow the story or hunt weaker squads, and these players cannot flee.
    /// </summary>
    [Fact]
    public void Squads_for_veterans_never_appear_near_quest_paths_or_weaker_squads()
    {
        const int levelsAbove = 5, stepsOff = 5;
        ILookup<(string, string), int> levels =
            PlannedFight.Load(World.Folder).ToLookup(plan => (plan.Location, plan.Rank), plan => plan.Level);

        World.AssertNone(
            from place in World.Rows("Dungeons")
            let location = place["Key"]
            where levels[(location, "High")].DefaultIfEmpty().Max() > levels[(location, "Medium")].DefaultIfEmpty().Max() + levelsAbove
            let map = World.Location(location)
            let passedCells =
                from spawn in World.Nodes(NodeTypeEnum.AddSpawn)
                where spawn.EntityKey == location
                from marker in spawn.Positions
                from passed in map.PathTo(new Int2(marker.X, marker.Y), map.Start)
                select passed
            let visited = passedCells.Concat(map.Cells.Where(cell => map[cell] is ThreatLevelEnum.Low or ThreatLevelEnum.Medium)).ToArray()
            from cell in map.Cells
            where map[cell] == ThreatLevelEnum.High && visited.Any(near => MapHelper.InRadius(near, cell, stepsOff - 1))
            select $"{location}: a squad for veterans may appear on {cell}, near a path or a weaker squad");
    }

    /// <summary>
    /// In some locations, the random squads of this threat level are made for veterans and far too strong for players who follow the story.
    /// </summary>
    [Fact]
    public void No_quest_starts_a_battle_against_a_random_squad_of_the_highest_threat_level() =>
        Assert.DoesNotContain(World.Nodes(NodeTypeEnum.BattleGen), battle => battle.Count == (int)ThreatLevelEnum.High);

    [Fact]
    public void The_car_stops_at_every_quest_marker() => World.AssertNone(
        from spawn in World.Nodes(NodeTypeEnum.AddSpawn)
        where spawn.Count == (int)SpawnTypeEnum.Interactive && !spawn.Flags.Contains("Impassible")
        select $"{spawn.EntityID} does not stop the car");

    [Fact]
    public void The_newest_marker_of_a_quest_has_the_highest_number_because_the_arrow_points_to_the_highest_number() => World.AssertNone(
        from quest in World.Quests
        let graph = new QuestGraph(quest)
        from earlier in graph.OfKind(NodeTypeEnum.AddSpawn)
        from later in graph.OfKind(NodeTypeEnum.AddSpawn)
        where later.LocalID < earlier.LocalID && later.EntityKey == earlier.EntityKey
            && QuestGraph.FindReachable(graph.After(earlier), graph.After).Contains(later.LocalID)
        select $"Quest {quest.LocalID}: {later.EntityID} comes after {earlier.EntityID}, but its node has a lower number");

    [Fact]
    public void A_new_log_entry_does_not_change_the_location_of_a_quest_while_the_player_is_on_the_map() => World.AssertNone(
        from quest in World.Quests
        let graph = new QuestGraph(quest)
        from entry in graph.OfKind(NodeTypeEnum.ChangeQuestlog)
        where graph.IsOnMap(entry)
        from earlier in LastEntriesBefore(entry, graph)
        let location = LocationOf(earlier, quest)
        where location != "location_cinderlot" && location != entry.EntityID
        select $"Quest {quest.LocalID}, node {entry.LocalID}: the map would no longer show the quest");

    /// <summary>If the log entry did not name the marker's location, the map would show no arrow to the marker.</summary>
    [Fact]
    public void If_a_quest_continues_only_at_a_marker_its_log_entry_names_the_location_of_the_marker() => World.AssertNone(
        from quest in World.Quests
        let graph = new QuestGraph(quest)
        from node in quest.Nodes
        where node.Transitions.All(transition => transition.WaitsFor(EventID.InteractiveReached, EventID.QuestActivated))
        from marker in node.Transitions.SelectMany(transition => transition.Conditions)
        where marker.WaitsFor(EventID.InteractiveReached)
        let location = graph.OfKind(NodeTypeEnum.AddSpawn).First(spawn => spawn.EntityID == marker.EntityID).EntityKey
        from entry in LastEntriesBefore(node, graph)
        let logged = LocationOf(entry, quest)
        where logged != location
        select $"Quest {quest.LocalID}, node {node.LocalID}: {marker.EntityID} is in {location}, but node {entry.LocalID} names {logged}");

    /// <summary>
    /// In the first battle with a hint, the player should attack a certain enemy first. If auto battle was already unlocked, its tutorial
    /// would let a hero select his targets himself.
    /// </summary>
    [Fact]
    public void Auto_battle_is_unlocked_only_after_the_first_battle_with_a_hint()
    {
        (int quest, int stage) = Milestones.StageOf(Milestone.ThirdCombat);
        string[] squadsWithHint = [.. PlannedFight.Load(World.Folder).Where(plan => plan.Hint != "").Select(plan => plan.SquadKey)];
        World.AssertNone(
            from battle in World.Quests.Single(each => each.LocalID == quest).Nodes
            where battle.Kind == NodeTypeEnum.Battle && squadsWithHint.Contains(battle.EntityID) && battle.Stage >= stage
            select $"{World.Story.At(battle, "the tutorial would start in this battle")}");
    }

    [Fact]
    public void Side_quests_give_experience_only_as_part_of_the_promised_reward() => World.AssertNone(
        from offer in World.Rows("NPCQuest")
        let quest = World.Quests.Single(quest => quest.LocalID == offer.Number("QuestId"))
        let paying = quest.Nodes.Where(node => node.Entities.Any(reward => reward.Key == nameof(CurrencyEnum.Exp))).ToArray()
        where paying.Length == 0 || paying.Any(node => node.Kind != NodeTypeEnum.AddItems)
        select $"Quest {quest.LocalID}");

    /// <summary>
    /// Players get no forecast of a battle that a quest starts, and they cannot leave it. Therefore, a dialogue comes first.
    /// </summary>
    [Fact]
    public void Before_every_hard_quest_battle_a_dialogue_lets_the_player_postpone_it()
    {
        const int safeWin = 95;
        string[] hard = [.. PlannedFight.Load(World.Folder).Where(plan => plan.WinGoal < safeWin).Select(plan => plan.SquadKey)];

        World.AssertNone(
            from quest in World.Quests
            from battle in quest.Nodes
            where battle.Kind == NodeTypeEnum.Battle && hard.Contains(battle.EntityID)
            from node in quest.Nodes
            let transitionsToBattle = node.Transitions.Where(transition => transition.TargetNodeID == battle.LocalID)
                .Select(transition => transition.LocalID).ToArray()
            where transitionsToBattle.Length > 0
            where !node.Options.Any(option => !transitionsToBattle.Contains(option.TransitionID)
                && option.AvailabilityConditions.Count + option.VisibilityConditions.Count == 0)
            select $"Quest {quest.LocalID}, node {node.LocalID}: no option without conditions postpones {battle.EntityID}");
    }

    /// <summary>Quests that the player has declined in a dialogue are not checked, because they need no marker.</summary>
    [Fact]
    public void The_outpost_shows_a_marker_while_a_side_quest_waits_for_the_player_there() => World.AssertNone(
        from offer in World.Rows("NPCQuest")
        let quest = World.Quests.Single(quest => quest.LocalID == offer.Number("QuestId"))
        from node in quest.Nodes
        where node.Kind != NodeTypeEnum.Notification && node.Transitions.Count > 0
            && node.Transitions.All(transition => transition.WaitsFor(EventID.QuestActivated))
            && quest.Nodes.Any(before =>
                before.Kind != NodeTypeEnum.Menu && before.Transitions.Any(transition => transition.TargetNodeID == node.LocalID))
        select $"{World.Story.At(node, "make it a Notification, so that players notice the waiting quest")}");

    [Fact]
    public void Each_location_has_squads_for_the_threat_levels_that_roam_it_and_enough_cells_to_place_them()
    {
        const int cellsPerSquad = 15;

        World.AssertNone(
            from place in World.Rows("Dungeons")
            let map = World.Location(place["Key"])
            from threat in new[] { ThreatLevelEnum.Low, ThreatLevelEnum.Medium, ThreatLevelEnum.High }
            let count = place.Number($"MonsterThreat{threat}")
            let kinds = World.Rows("DungeonMobSquads").Count(row => row["Key"] == place["Key"] && row["ThreatLevel"] == $"{threat}")
            let cells = map.Cells.Count(cell => map[cell] == threat)
            where kinds > 0 != count > 0 || cells < count * cellsPerSquad
            select place.Error($"{count} squads of the threat {threat} roam {place["Key"]}. Squads.csv has {kinds} to choose from, "
                + $"and the map has {cells} cells for them: each needs {cellsPerSquad}").Message);
    }

    [Fact]
    public void Every_monster_squad_on_a_map_can_drop_something_besides_money()
    {
        HashSet<string> generous =
            [.. World.Rows("MonsterSquadDrop").Where(drop => drop["DropType"] != "Currency").Select(drop => drop["SquadKey"])];
        World.AssertNone(
            from place in World.Rows("DungeonMobSquads")
            where !generous.Contains(place["KeySquad"])
            select $"Loot.csv has nothing for {place["KeySquad"]} of {place["Key"]}");
    }

    [Fact]
    public void No_skill_effect_contains_a_value_that_the_rules_ignore_or_apply_in_an_unintended_way()
    {
        string[] statsWithoutBuffs = ["Endurance", "Heal", "Buff", "FirePower", "Health", "ActionCost"];
        (string Fault, Func<Sheet.Row, bool> Has)[] faults =
        [
            ("allies could dodge it", effect => effect["TargetType"] != "Enemy" && effect["HitChanceMath"] != "None"),
            ("its chance is not between 0 and 100",
                effect => effect["HitChanceMath"] == "None" && effect.Number("ChanceHit") is < 0 or > 100),
            ("buffs do not change this stat", effect => statsWithoutBuffs.Contains(effect["TypeDamage"])),
            ("its duration would depend on the stat of its amount", effect => effect.Number("LengthMulti") != 0),
            ("it does nothing without a weapon", effect => effect.Number("WeaponPowerMulti") > 0 && effect.Number("AmountMulti") <= 0),
        ];

        World.AssertNone(
            from effect in World.Rows("SkillEffects")
            from fault in faults
            where fault.Has(effect)
            select effect.Error(fault.Fault).Message);
    }

    [Fact]
    public void Every_skill_costs_action_points() => World.AssertNone(
        from skill in World.Rows("SkillList")
        where skill.Number("ActionCost") <= 0
        select skill.Error("its action costs nothing").Message);

    [Fact]
    public void Every_AI_rule_of_a_monster_uses_a_skill_that_its_class_has() => World.AssertNone(
        from rule in World.Rows("MonsterBehaviour")
        where !World.Row("MonsterClass", rule["Class"]).Cells.Contains(rule["Skill"])
            || rule.Number("SkillDelayMin") > rule.Number("SkillDelayMax")
        select rule.Error("the class lacks the skill, or the delays are swapped").Message);

    [Theory]
    [InlineData("Map")]
    [InlineData("Arena")]
    public void The_last_enrage_level_prevents_all_healing(string battle)
    {
        Assert.Equal(1, World.Rows("CombatEnrage").Where(step => step["Key"] == battle).Max(step => step.Number("RageEffectAmount")));
        Assert.Equal(1, World.Row("BaseStats", "CombatConsecutiveHealDebuffMax").Number("Value"));
    }

    [Fact]
    public void Tutorial_stages_have_consecutive_numbers_and_only_the_last_stage_of_a_tutorial_requires_a_save() => World.AssertNone(
        from stage in World.Rows("TutorialStages")
        group stage by stage["Type"] into tutorial
        from stage in tutorial.Index()
        where stage.Item.Number("Stage") != stage.Index + 1 || stage.Item["SaveRequired"] == "true" != (stage.Index + 1 == tutorial.Count())
        select stage.Item.Error("wrong number, or wrong SaveRequired").Message);

    [Theory]
    [InlineData("tutorial_hire")]
    [InlineData("tutorial_charinfo")]
    [InlineData("tutorial_manor")]
    [InlineData("tutorial_hospital")]
    [InlineData("tutorial_jobsquad")]
    [InlineData("tutorial_jobsquad_2")]
    [InlineData("tutorial_workshop")]
    [InlineData("tutorial_workshop_2")]
    [InlineData("tutorial_equipmentcraft")]
    public void A_tutorial_that_disables_its_window_ends_with_a_gift_because_taking_the_gift_enables_the_window(string tutorial)
    {
        string last = World.Rows("TutorialStages").Last(stage => stage["Type"] == tutorial)["Id"];

        Assert.Contains(World.Rows("TutorialRewards"), gift => gift["Key"] == last && gift["Silent"] == "false");
    }

    [Fact]
    public void No_upgrade_costs_more_resources_than_the_stores_of_the_previous_level_can_contain() => World.AssertNone(
        from cost in World.Rows("CityBuildingsUpgradeCost")
        where cost["ItemType"] == "Resource"
        let store = World.Rows("BaracksStorage").Last(row => row.Number("Level") < cost.Number("BuildingLevel"))
        where cost.Number("ItemAmount") > store.Number("Capacity" + cost["ItemKey"])
        select cost.Error("no store of a lower level has this capacity").Message);

    [Fact]
    public void No_car_upgrade_costs_more_resources_than_the_largest_stores_can_contain() => World.AssertNone(
        from cost in World.Rows("CraftCarUpgradeCost")
        where cost["IngredientType"] == "Resource"
        where cost.Number("IngredientAmount") > World.Rows("BaracksStorage")[^1].Number("Capacity" + cost["IngredientKey"])
        select cost.Error("no store has this capacity").Message);

    [Theory]
    [InlineData("PlayerNameForbiddens.csv")]
    [InlineData("PlayerNameDefaults.csv")]
    public void The_lists_of_default_and_forbidden_player_names_contain_no_empty_lines(string file) =>
        Assert.DoesNotContain("", ReadTable(file).Split('\n'));

    [Theory]
    [InlineData("SuperAdmin", true)]
    [InlineData("Hui_99", true)]
    [InlineData("HUY2000", true)]
    [InlineData("ponaHUY", true)]
    [InlineData("pizdec", true)]
    [InlineData("Gitler", true)]
    [InlineData("Huygens", false)]
    [InlineData("Shui", false)]
    [InlineData("Esteban", false)]
    [InlineData("Lebanon", false)]
    public void Forbidden_English_and_Russian_words_in_Latin_letters_are_found_but_not_within_ordinary_names(
        string name, bool isForbidden) =>
        Assert.Equal(isForbidden, ForbiddenWords.Read(ReadTable("PlayerNameForbiddens.csv")).AreIn(name));

    private static string ReadTable(string file) => File.ReadAllText(Path.Combine(World.CompiledFolder, file));

    private static string LocationOf(Node entry, Quest quest) => entry.Kind == NodeTypeEnum.Root ? quest.LocationKey : entry.EntityID;

    /// <summary>
    /// Returns the log entries that the player may see when the quest reaches this node. The root counts as the first entry of the quest.
    /// </summary>
    private static IEnumerable<Node> LastEntriesBefore(Node node, QuestGraph graph)
    {
        static bool IsEntry(Node earlier) => earlier.Kind is NodeTypeEnum.ChangeQuestlog or NodeTypeEnum.Root;

        return QuestGraph.FindReachable(graph.Before(node), earlier => IsEntry(earlier) ? [] : graph.Before(earlier))
            .Select(id => graph.Find(id)!).Where(IsEntry);
    }
}
