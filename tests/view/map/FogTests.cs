/*
 * Checks the fog on the map in two ways: by measuring brightness in a saved screenshot, and by
 * asking the fog and chip views what they show. Each test opens its own client with MapVisit.To,
 * and those about explored areas drive along a column first. Most then log in again, so the
 * assertions see what survived the login, not the state of the running game. Distances are mostly
 * built from the car's Sight value, so they move with the car's stats.
 */
using System.Numerics;
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.View.Map;
using Brassfold.Cinderlot.ViewModel.Map;
using SkiaSharp;

namespace Cinderlot.Client.View.Tests.Map;

public sealed class FogTests
{
    [Fact]
    public void Explored_areas_that_are_no_longer_in_sight_have_lighter_fog_than_unknown_areas()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 start = game.CarCell();
        game.Drive(start with { y = start.y + 4 });
        game.Settle(); // waits until the server knows the end of the drive
        game.LogIn();
        game.RunUntil(() => game.PointOf(start with { y = start.y + 8 }).Y < 1920); // until the camera has reached the car
        game.Stage.RunFor(0.5);
        game.Stage.Picture("fog");

        // The car stands in row 4. Rows 0 and 8 are both four rows away from it, so distance alone
        // cannot explain a difference between them.
        float now = Light(rowsFromStart: 4);
        float earlier = Light(rowsFromStart: 0);
        float never = Light(rowsFromStart: 8);
        // Each step must be more than 20 percent brighter than the next, so with a value of 10 for
        // unknown ground, explored ground needs more than 12.
        Assert.True(now > 1.2f * earlier && earlier > 1.2f * never, $"{now}, {earlier}, {never}");

        // Measures two columns beside the route, so that the car is not at the measured point.
        float Light(int rowsFromStart) => LightAt(game, game.PointOf(new Int2(start.x + 2, start.y + rowsFromStart)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_explored_area_is_saved_if_the_player_closes_the_game_during_a_drive(bool isCut)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 start = game.CarCell();
        // This cell can be seen only in the middle of the drive. With a sight of 3 and a start in
        // row 5 it is in row 12: the start shows rows up to 8, and the car is in row 16 at the
        // login, from where it sees down to row 13.
        Int2 seen = start with { y = start.y + 2 * Sight(game) + 1 };
        DriveThrough(game, seen with { y = seen.y + Sight(game) + 1 });
        if (isCut) game.Connection.Cut();

        game.LogIn();

        Assert.True(game.Stage.Views<FogView>().Single().IsKnownAround(seen, 0));
    }

    [Fact]
    public void The_explored_area_is_not_saved_for_another_player()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        DriveThrough(game, game.CarCell() with { y = game.CarCell().y + 2 });

        // Removes the player's credentials, as the game does after the server has rejected them.
        Brassfold.Common.PlayerPrefsWrapper.Credentials = default;
        // The credentials must be gone before this call, because the test is about what the game
        // saves while it closes.
        game.Quit();

        // The key names the location but no player, so an entry left here would be found by
        // whoever plays next on the device.
        Assert.Empty(game.Preferences.GetString($"map-fog-{MapVisit.Plains}"));
    }

    [Theory]
    [InlineData(ThreatLevelEnum.Low, 1, false)]
    [InlineData(ThreatLevelEnum.Medium, 2, true)]
    [InlineData(ThreatLevelEnum.High, 2, true)]
    [InlineData(ThreatLevelEnum.High, 3, false)]
    public void A_dangerous_squad_of_enemies_is_visible_from_a_greater_distance_than_other_squads(
        ThreatLevelEnum threat, int cellsBeyondSight, bool isSeen)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 car = game.CarCell();
        // With a sight of 3 and the car in row 5, two cells beyond sight is row 10. The cases put
        // the limit for dangerous squads there: row 11 is already too far.
        Int2 squad = car with { y = car.y + Sight(game) + cellsBeyondSight };
        game.LogIn(seed => seed.Player.Map.MapInfo!.Monsters.Add(new("squad_litter", true, threat, squad)));
        game.Stage.RunFor(0.2);
        game.Stage.Picture($"fog-squad-{threat}-{cellsBeyondSight}");
        Assert.Equal(isSeen, Seen(game).Contains(squad));
    }

    [Fact]
    public void A_dangerous_squad_of_enemies_near_a_previously_explored_area_is_visible()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 start = game.CarCell();
        game.Drive(start with { y = start.y + 4 });
        game.Settle();
        // The last row that was in sight at the end of the drive. From row 5 with a sight of 3,
        // this is row 12.
        int known = start.y + 4 + Sight(game);
        game.LogIn(seed =>
        {
            var here = seed.Player.Map.MapInfo!;
            // Puts the car back, so that the rows around the end of the drive are explored but out
            // of sight.
            here.PlayerPosition = start;
            // In the same example this squad is in row 14. From row 5, even a dangerous squad is
            // visible only up to row 10, so it can appear only because of the explored area. The
            // weak squad in row 12 stands on explored ground and must stay hidden.
            here.Monsters.Add(new("squad_litter", true, ThreatLevelEnum.Medium, start with { y = known + 2 }));
            here.Monsters.Add(new("squad_litter", true, ThreatLevelEnum.Low, start with { y = known }));
        });
        game.Stage.RunFor(0.2);

        Assert.Equal([start with { y = known + 2 }], Seen(game));
    }

    [Fact]
    public void The_area_beyond_the_edge_of_the_map_is_as_dark_as_unknown_areas()
    {
        using TestClient game = MapVisit.To("location_iron_wood");
        MapCameraView camera = game.Stage.Views<MapCameraView>().Single();
        camera.FlagFocus = false;
        // Asks for a point far beyond the map, so the camera ends as far to the right as it can
        // go.
        camera.MoveTo(new Vector2(float.MaxValue, 0));
        game.Stage.RunFor(0.2);

        float fog = LightAt(game, new(300, 960));
        // Only the upper limit matters here: a darker area also passes.
        Assert.InRange(LightAt(game, new(1000, 960)), 0, 1.5f * fog);
        Assert.InRange(LightAt(game, new(1078, 960)), 0, 1.5f * fog);
    }

    /// <summary>Drives to a cell without stopping there.</summary>
    private static void DriveThrough(TestClient game, Int2 cell)
    {
        // The first touch shows the route and the second starts the drive. The target is two cells
        // farther, so the car is still moving when it reaches the requested cell. Touching through
        // the view model also works for cells outside the screen, which a click could not hit.
        game.Get<IMapViewModel>().HandleSingleTouch(cell with { y = cell.y + 2 });
        game.Get<IMapViewModel>().HandleSingleTouch(cell with { y = cell.y + 2 });
        game.RunUntil(() => game.CarCell() == cell);
        Assert.IsType<MoveOnMapState>(game.Window);
    }

    private static int Sight(TestClient game) => game.Get<IGarageModel>().CarsStats[CarStatsEnum.Sight].Value;

    /// <summary>
    /// A chip counts as seen only if its icon is really there at its centre, so the view of a
    /// hidden squad may exist without being listed.
    /// </summary>
    private static IEnumerable<Int2> Seen(TestClient game) =>
        game.Stage.Views<ChipView>().Where(chip => chip.HasIconAt(chip.IconCentre)).Select(chip => chip.PositionInMatrix);

    private static float LightAt(TestClient game, Vector2 point)
    {
        string file = Path.Combine(game.Device.PersistentDataPath, "fog.png");
        game.Stage.Display.SavePicture(file);
        using SKBitmap screen = SKBitmap.Decode(file);
        // Screen points count from the bottom and picture rows from the top. A Y of 1 becomes the
        // last row and a Y equal to the height becomes row 0, so this range keeps the row inside
        // the picture.
        Assert.InRange(point.Y, 1, screen.Height);
        int x = (int)point.X;
        int y = screen.Height - (int)point.Y;
        // Averages 40 pixels, which evens out details of the ground. Columns beyond the right edge
        // are dropped: for x = 1078 in a picture 1080 pixels wide, columns 1058 to 1079 remain.
        return Enumerable.Range(x - 20, 40).Where(each => each < screen.Width).Average(each => (float)screen.GetPixel(each, y).Red);
    }
}
