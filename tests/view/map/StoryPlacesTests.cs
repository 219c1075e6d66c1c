using System.Numerics;
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Tests.Rules.Story;
using Brassfold.Cinderlot.View.Map;

namespace Cinderlot.Client.View.Tests.Map;

public sealed class StoryPlacesTests
{
    [Fact]
    public void A_building_that_belongs_to_a_quest_appears_on_the_map_together_with_the_quest_objective()
    {
        using TestClient game = MapVisit.To("location_craterlake", world: TestWorld.WithStory(
            QuestScript.Project(
                "1691:on reach:pitch @70; on reach:bell @90; on reach:lake @200; exit @210",
                "5002:on reach:one @20; on reach:two @31; on reach:three @45; exit @70")));
        Assert.Equal(["ball_pitch", "bell", "buoy", "horde_gate"], Places(game));

        GoOn(game, node: 1);
        Mark(game, ("ball_pitch", new(5, 16)), ("flag_one", new(25, 6)), ("parcel", new(14, 26)));
        Assert.Equal(["ball_pitch", "bell", "buoy", "flag_one", "horde_gate", "parcel"], Places(game));

        GoOn(game, node: 2);
        Mark(game);
        Assert.Equal(["ball_pitch_after", "bell", "buoy", "flag_one", "flag_two", "horde_gate"], Places(game));

        GoOn(game, node: 3);
        Assert.Equal(["ball_pitch_after", "bell", "buoy", "flag_one", "flag_three", "flag_two", "horde_gate"], Places(game));

        Mark(game, ("ball_pitch", new(5, 16)));
        Assert.Equal(["ball_pitch", "bell", "buoy", "flag_one", "flag_three", "flag_two", "horde_gate"], Places(game));
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0, -0.6f, true)] // a click on the tip of the icon, which is above another cell
    [InlineData(0.1f, -1.05f, true)] // a click on the roof, which is also above another cell
    [InlineData(1.3f, -0.6f, false)] // a click on the shadow of the building
    public void A_click_on_a_building_with_a_quest_objective_or_on_its_icon_selects_the_objective(
        float right, float up, bool selectsObjective)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 pump = new(4, 15);
        Mark(game, new Int2(4, 13), ("pump_house", pump));
        ChipView icon = game.Stage.Views<MapView>().Single().Chips.Single();
        game.Stage.Picture("story-place");

        game.Stage.Click(game.Stage.Display.MainCamera.WorldToScreen(new(icon.IconCentre + new Vector2(right, up), 0)).XY());
        game.Stage.RunFrames(2);

        Assert.Equal(selectsObjective, game.Location().PathDrawer.Value![^1] == pump);
    }

    [Theory]
    [InlineData(16, false)] // on the cell of the quest objective, the car is drawn in front of the building
    [InlineData(17, true)]
    [InlineData(19, false)] // the car is too far away from the building to be hidden by it
    public void A_car_behind_a_building_on_the_map_is_drawn_behind_it(int row, bool isBehind)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Mark(game, new Int2(22, row));
        game.Stage.Picture($"story-place-car-{row}");

        int bus = game.Stage.Views<StoryPlaceView>().Single(place => place.Picture == "dead_bus").Get<SpriteRenderer>()!.SortingOrder;
        int car = game.Stage.Views<CarSprite>().Single().Get<SpriteRenderer>()!.SortingOrder;
        Assert.Equal(isBehind, car < bus);
    }

    private static IEnumerable<string> Places(TestClient game) => game.Stage.Views<StoryPlaceView>()
        .Select(place => place.Get<SpriteRenderer>()!.Sprite?.Name).OfType<string>().Order(StringComparer.Ordinal);

    /// <summary>Logs in again after all quests were set to the node with this ID.</summary>
    private static void GoOn(TestClient game, ushort node)
    {
        game.LogIn(seed =>
        {
            foreach (var quest in seed.Player.Quests.ToArray()) seed.Player.Quests.Force(quest.ID, node);
        });
        game.Stage.RunFor(0.5);
    }

    private static void Mark(TestClient game, params (string Place, Int2 Cell)[] marks) => Mark(game, game.CarCell(), marks);

    /// <summary>Logs in again with these quest objectives, and with the car on this cell.</summary>
    private static void Mark(TestClient game, Int2 car, params (string Place, Int2 Cell)[] marks)
    {
        game.LogIn(seed =>
        {
            MapInfo map = seed.Player.Map.MapInfo!;
            map.PlayerPosition = car;
            map.Quests.Clear();
            map.Quests.AddRange(marks.Select(mark =>
                new QuestChip($"chip_{mark.Place}", "question", false, impassible: true, mark.Cell, IDResolver.GetUID(1691, 3))));
        });
        game.Stage.RunFor(0.5);
    }
}
