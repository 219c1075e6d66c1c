/*
 * Checks the background images of the map and what the player sees when the car is put somewhere
 * else. Most tests run a whole client and compare its views with the location's DrawParams or the
 * car's cell. The test about a failed read instead gives GroundImages a substitute store, so that
 * it can choose which read fails. The last test follows the same loaded pieces through a battle
 * and back to the town.
 */
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Tests.Rules.Story;
using Brassfold.Cinderlot.View.Map;
using Cinderlot.Engine.Platform;
using NSubstitute;
using SkiaSharp;

namespace Cinderlot.Client.View.Tests.Map;

public sealed class GroundTests
{
    /// <summary>
    /// Takes the locations from the game's own table, so a new row there is tested without a change
    /// here.
    /// </summary>
    public static TheoryData<string> Lands => [.. GameTables.Column("Dungeons", "Key")];

    [Theory]
    [Trait("Category", "Content")]
    [MemberData(nameof(Lands))]
    public void The_whole_map_background_is_visible_from_the_first_frame(string location)
    {
        using TestClient game = MapVisit.To(location);
        game.Stage.Picture($"land-{location}");
        Int2 chunks = game.Location().DrawParams.ChunksCount;
        int painted = game.Stage.Views<GroundView>().Single().GetAllInChildren<SpriteRenderer>().Count;
        // One image per chunk is not enough: 3 by 4 chunks need at least 13 renderers.
        Assert.True(painted > chunks.x * chunks.y, $"The ground of {location} has too few images. Run tools/land");
    }

    [Fact]
    public void If_the_car_is_at_the_northern_edge_of_the_map_the_panels_do_not_cover_it()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        // Rows count from 0, so this is the last row but one.
        var north = new Int2(4, game.Location().DrawParams.CellsCount.y - 2);

        game.Get<IMapModelInternal>().TeleportPlayer(north);
        game.Stage.RunFor(5);
        game.Stage.Picture("land-north");

        // Y grows upwards on the screen, so the car is clear of the panel if its Y is smaller.
        Assert.True(game.PointOf(north).Y < game.Stage.Views<FavouriteQuestView>().Single().ScreenPoint(y: 0).Y);
    }

    [Fact]
    public void When_a_quest_moves_the_car_to_another_location_the_map_changes()
    {
        const string Wood = "location_iron_wood";
        using TestClient game = MapVisit.To(
            MapVisit.Plains,
            world: TestWorld.WithStory(QuestScript.Project($"on picked:1; open {Wood}; goto {Wood} 5,6; on win"), MapVisit.NoMonsters));

        // Picking the quest sets off the script above, which opens the other location and moves
        // the car to 5,6.
        game.Session.SetPlayerQuestActivated(1);
        game.RunUntil(() => game.Location() is { Exists: true, Key: Wood });
        game.Stage.Picture("land-of-a-quest");

        Assert.Equal(new Int2(5, 6), game.CarCell());
    }

    [Fact]
    public void The_map_background_can_be_loaded_after_one_of_its_images_could_not_be_read()
    {
        using var window = new TestWindow("Well", _ => { });
        IResourceStore store = Substitute.For<IResourceStore>();
        store.List("land").Returns(["land/0", "land/1"]);
        // NSubstitute calls these functions in turn, so the first read fails and later ones
        // succeed. Each image is created on demand, so a second load does not receive one that was
        // freed after the first.
        store.Decode("land/1").Returns(_ => throw new IOException("locked"), _ => SKImage.Create(new(1, 1)));
        store.Decode("land/0").Returns(_ => SKImage.Create(new(1, 1)));
        using var images = new GroundImages(store, window.Stage.Scenes);
        Assert.ThrowsAny<Exception>(() => images.Load("land"));

        // Both images must be there, so the failed attempt may not leave a partial list behind.
        Assert.Equal(2, images.Load("land").Count);
    }

    [Fact]
    public void The_images_of_the_map_background_stay_in_memory_during_a_battle_but_not_in_the_town()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        IReadOnlyList<GroundImages.Piece> pieces = game.Get<GroundImages>().Load($"Maps/{MapVisit.Plains}");
        var field = new TestBattle(game);
        field.Attack("squad_litter");
        Assert.DoesNotContain(pieces, IsFreed);

        field.Surrender();
        field.Leave();
        game.Settle();
        Assert.All(pieces, piece => Assert.True(IsFreed(piece)));

        // SkiaSharp sets the handle of an object to zero when it is disposed, so this needs no
        // access to the pixels.
        static bool IsFreed(GroundImages.Piece piece) => piece.Pixels.Handle == 0;
    }
}
