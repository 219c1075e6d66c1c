using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Tests.Model.Map;

public sealed class LocationTests
{
    [Fact]
    public void A_new_monster_on_the_map_does_not_replace_a_quest_object_on_the_same_cell()
    {
        LocationModel location = Location([Monster("old", 1), Monster("old", 2)], [Quest("old", 3), Quest("old", 4)]);

        location.SetChips([Quest("new", 1), Quest("new", 3)], [Monster("new", 2), Monster("new", 4)]);

        Assert.Equal(["old 4", "new 1", "new 3"], location.QuestChipDatas.Select(chip => $"{chip.Key} {chip.Position.x}"));
        Assert.Equal(["new 2", "new 4"], location.MonsterChipDatas.Select(chip => $"{chip.SquadKey} {chip.Position.x}"));
    }

    [Fact]
    public void After_a_teleport_an_interrupted_drive_does_not_continue()
    {
        LocationModel location = Location([], []);
        location.ShowPreview([new(1, 0), new(2, 0)]);
        location.Drive();
        location.Park();
        Assert.NotNull(location.PathAfterBattle);

        location.TeleportPlayer(new Int2(4, 0));

        Assert.Null(location.PathAfterBattle);
        Assert.False(location.HasDriveAhead);
    }

    [Fact]
    public void Each_battle_background_is_used_equally_often_and_never_twice_in_a_row()
    {
        var backgrounds = new BattleBackgrounds(
            [new("plains", "barn"), new("lake", "pier"), new("plains", "field"), new("plains", "well")]);

        string[] drive = [.. Enumerable.Range(0, 300).Select(x => backgrounds.At("plains", new Int2(x, 0)))];

        Assert.Equal(["barn 100", "field 100", "well 100"], drive.CountBy(key => key).Select(each => $"{each.Key} {each.Value}").Order());
        Assert.All(drive.Zip(drive.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
        Assert.Equal("pier", backgrounds.At("lake", new Int2(299, 0)));
    }

    [Fact]
    public void A_dialogue_and_the_following_battle_have_the_same_background()
    {
        var backgrounds = new BattleBackgrounds([new("plains", "barn"), new("plains", "field")]);

        string dialogue = backgrounds.At("plains", new Int2(3, 4));

        Assert.Equal(dialogue, backgrounds.At("plains", new Int2(3, 4)));
        Assert.NotEqual(dialogue, backgrounds.At("plains", new Int2(3, 5)));
    }

    [Fact]
    public void The_background_at_a_quest_object_on_the_map_is_always_the_one_that_is_defined_for_this_object()
    {
        var backgrounds = new BattleBackgrounds([new("lake", "pier"), new("lake", "shore"), new("chip_bell", "bell")]);

        Assert.All(Enumerable.Range(0, 9), _ =>
        {
            Assert.Equal("bell", backgrounds.At("lake", new Int2(3, 4), "chip_bell"));
            Assert.Equal("bell", backgrounds.At("lake", new Int2(3, 4))); // The quest marker is gone, but its dialogue continues.
            Assert.NotEqual("bell", backgrounds.At("lake", new Int2(3, 5), "chip_buoy"));
        });
    }

    [Fact]
    public void When_the_list_of_locations_is_updated_existing_ones_keep_their_order_and_their_travel_costs()
    {
        var model = new LocationsModel();
        model.Init(9, [new("a", 1, 1, [], false), new("b", 1, 1, [], false), new("c", 1, 1, [], false)]);

        model.UpdateLocations([new("d", 5, 1, [], true), new("c", 5, 1, [], true), new("a", 5, 1, [], true)]);

        Assert.Equal(["a 1", "c 1", "d 5"], model.Locations.Select(location => $"{location.Key} {location.TravelCost}"));
    }

    private static MonsterChipData Monster(string key, int x) => new(key, new Int2(x, 0), false, 0, ThreatLevelEnum.Low);

    private static QuestChipData Quest(string key, int x) => new(key, new Int2(x, 0), false, false, 0, null);

    private static LocationModel Location(MonsterChipData[] monsters, QuestChipData[] quests)
    {
        var strip = new DrawMapParams("plains", default, default, default, default, default, default, new int[5, 1]);
        return new(engine: new ModelItem<int>(0), mapMovementCost: 2, strip, monsters, quests, playerPosition: default);
    }
}
