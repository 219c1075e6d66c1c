using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Tests.Rules.Places;

public sealed class ChipTests
{
    private static readonly Position Anywhere = new(-1, -1);

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(3, 2)]
    public void A_spawn_places_the_requested_number_of_chips_or_fewer_if_it_has_too_few_positions(int count, int placed)
    {
        Spawn spawn = SpawnOf(SpawnTypeEnum.Enemy, count, new Position(1, 0), new Position(2, 0));

        Assert.Equal(placed, Place(Sketch.Draw(Sketch.Plain), spawn).Count);
    }

    [Theory]
    [InlineData(false, "C..####.#", 7)] // a map object is not placed near the car, and not in a wall if another cell is free
    [InlineData(true, "C########", 0)] // a map object that must appear at once can be placed on the car's cell
    [InlineData(false, "C##q.....", 8)] // the distance to another map object is more than four cells
    [InlineData(false, "C##q...", 6)] // the distance is more than two cells if more than four are not possible
    [InlineData(false, "C..#", 3)] // a map object is placed in a wall if all free cells are near the car
    public void A_chip_without_a_fixed_position_is_placed_on_the_best_available_cell(bool immediate, string row, int column)
    {
        for (int seed = 0; seed < 20; seed++)
        {
            var placer = new ChipPlacer(Sketch.Draw([row]), new Random(seed));
            Chip chip = Assert.Single(placer.GenerateQuestChips([SpawnOf(SpawnTypeEnum.Interactive, 1, Anywhere)], immediate));
            Assert.Equal(new Int2(column, 0), chip.Position);
        }
    }

    [Fact]
    public void The_monster_squads_of_a_threat_level_are_placed_in_turn_on_the_cells_of_this_level()
    {
        var dungeon = new DungeonsTable { Threads = new Dictionary<ThreatLevelEnum, int> { [ThreatLevelEnum.Medium] = 5 } };
        string[] keys = ["a", "b"];
        var placer = new ChipPlacer(Sketch.Draw(["C12.2#23"]), new Random(1));

        List<MonsterChip> monsters =
            placer.GenerateMonsters(
                dungeon, keys.Select(key => new DungeonMobSquadsTable { SquadKey = key, ThreatLevel = ThreatLevelEnum.Medium }));

        Assert.Equal(["a", "b", "a"], monsters.Select(monster => monster.Key));
        Assert.Equal([2, 4, 6], monsters.Select(monster => monster.Position.x).Order());
    }

    [Fact]
    public void New_quest_chips_replace_the_chips_on_their_cells_and_disappear_with_their_spawn()
    {
        MapInfo map = Sketch.Draw(["CMqMq"]);
        Spawn spawn = SpawnOf(SpawnTypeEnum.Interactive, 2, new Position(1, 0), new Position(2, 0));

        map.AddChipsReplacing(Place(map, spawn));
        Assert.Equal([1, 2, 3, 4], map.GetAllChips.Select(chip => chip.Position.x).Order());

        map.RemoveChips([spawn.SpawnerID]);
        Assert.Equal([3, 4], map.GetAllChips.Select(chip => chip.Position.x));
    }

    [Theory]
    [InlineData("C.R..", 3)] // the last free cell next to the recall chip is selected
    [InlineData("C.R.M", 1)]
    [InlineData("CqR#.", 2)]
    public void The_safe_position_for_the_car_is_next_to_the_recall_chip_and_not_next_to_monsters(string row, int column) =>
        Assert.Equal(new Int2(column, 0), Sketch.Draw([row]).FindSafePlayerPosition());

    [Fact]
    public void A_marker_in_a_wall_is_not_moved_to_the_recall_chip_because_the_recall_chip_would_hide_it() =>
        Assert.Equal(new Int2(1, 0), Sketch.Draw(["C.#R."]).FindFreeCell(near: new Int2(2, 0)));

    [Fact]
    public void Dropped_equipment_gets_the_best_mods_that_its_rarity_allows()
    {
        IStuff stuff = World.Stuff;
        var random = new Random(1);
        foreach (DungeonsEquipmentDropTable row in stuff.Get<DungeonsEquipmentDropTable>().SelectMany(row => Enumerable.Repeat(row, 30)))
        {
            var drop = LocationEquipmentDrop.Roll(row.Key, stuff, random, random);

            int slots = stuff.Get<CraftEquipmentTable>().First(design => design.EquipmentKey == drop.EquipmentKey).ModAmount;
            Assert.True(row.Chances[drop.Rarity] > 0);
            IEnumerable<RarityEnum> allowed = row.UsedMods.Select(RarityOf).Where(rarity => rarity <= drop.Rarity);
            Assert.Equal(allowed.OrderDescending().Take(slots), drop.ModKeys.Select(RarityOf));
        }

        RarityEnum RarityOf(string mod) => stuff.Get<CraftModKeyTable>().Row(mod).Rarity;
    }

    private static Spawn SpawnOf(SpawnTypeEnum type, int count, params IPosition[] positions) =>
        new Spawn(nodeID: 7, "thing", Sketch.Location, null, type, count, positions, impassible: false, dirty: true).GetSpawner(questID: 3);

    private static List<Chip> Place(MapInfo map, Spawn spawn) =>
        new ChipPlacer(map, new Random(1)).GenerateQuestChips([spawn], immediate: true);
}
