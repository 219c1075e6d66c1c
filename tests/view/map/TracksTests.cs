/*
 * Checks that the tyre marks start afresh when a quest script moves the car. The car drives to the
 * gate, the script puts it on another cell, and a second drive leaves the marks that are examined.
 */
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Tests.Rules.Story;
using Brassfold.Cinderlot.View.Map;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Cinderlot.Client.View.Tests.Map;

public sealed class TracksTests
{
    [Fact]
    public void After_a_quest_has_moved_the_car_its_tracks_on_the_ground_begin_at_the_new_position()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains, world: TestWorld.WithStory(
            QuestScript.Project($"on town; chip gate {MapVisit.Plains} 11,9; on reach:gate; goto {MapVisit.Plains} 15,7; on town"),
            MapVisit.NoMonsters));
        Int2 gate = new(11, 9);
        Int2 landing = new(15, 7);
        game.Drive(gate);
        game.Settle();
        game.Stage.RunFor(1);
        Assert.Equal(landing, game.CarCell());
        game.Drive(landing with { y = landing.y + 4 });
        game.Stage.Picture("map-tracks");

        Assert.Equal((false, true), (HasTracksAt(gate), HasTracksAt(landing)));

        // Bounds is one box around the marks. The second drive stays in column 15, so the box can
        // reach the gate in column 11 only if marks from before the jump are still part of it.
        bool HasTracksAt(Int2 cell) => game.Stage.Views<TyreMarks>().Single().Bounds.Contains(game.Location().DrawParams.PositionOf(cell));
    }
}
