using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Cinderlot.Client.View.Tests.Map;

public sealed class GestureTests
{
    [Fact]
    public void Dragging_with_a_finger_moves_the_map_only_if_the_finger_first_touched_the_map()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        IMapViewModel map = game.Get<IMapViewModel>();
        Vector2 from = new(440, 1000), to = new(540, 900), tank = new(300, 1850), camp = new(800, 80);

        // A drag with one finger moves the map and does not count as a click.
        Vector2 position = CarPoint();
        game.Stage.Drag(from, to);
        Assert.True(Vector2.Distance(position + to - from, CarPoint()) < 1);
        Assert.Null(game.Location().PathDrawer.Value);

        // A finger may already be down while the player cannot move the camera. Its drag starts as soon as the camera can be moved.
        IMapViewModelInternal control = game.Get<IMapViewModelInternal>();
        control.CameraControlEnabled = false;
        game.Stage.Input.PressPointer(from);
        game.Stage.RunFrames();
        control.CameraControlEnabled = true;
        game.Stage.RunFrames();
        position = CarPoint();
        game.Stage.Input.MovePointer(to);
        game.Stage.RunFrames();
        game.Stage.Input.ReleasePointer(to);
        game.Stage.RunFrames();
        Assert.True(Vector2.Distance(position + to - from, CarPoint()) < 1);

        // A drag that starts on a panel does not move the map.
        position = CarPoint();
        game.Stage.Drag(tank, to);
        game.Stage.Drag(camp, to);
        Assert.Equal(position, CarPoint());

        // Moving two fingers apart zooms in, even if they move slowly. A movement of a few pixels is ignored, because fingers tremble.
        // Turning the mouse wheel up also zooms in.
        float zoom = map.CameraZoom;
        game.Stage.Input.PressPointer(from, 1);
        game.Stage.Input.PressPointer(to, 2);
        game.Stage.RunFrames();
        game.Stage.Input.MovePointer(to + new Vector2(2, -2), 2);
        game.Stage.RunFrames();
        Assert.Equal(zoom, map.CameraZoom);
        game.Stage.Input.MovePointer(to + new Vector2(4, -4), 2);
        game.Stage.RunFrames();
        game.Stage.Input.ReleasePointer(from, 1);
        game.Stage.Input.ReleasePointer(to, 2);
        game.Stage.RunFrames();
        float pinched = map.CameraZoom;
        game.Stage.Input.TurnWheel(new(0, 1));
        game.Stage.RunFrames();
        Assert.True(zoom > pinched && pinched > map.CameraZoom, $"{zoom}, {pinched}, {map.CameraZoom}");
        Assert.Null(game.Location().PathDrawer.Value);

        // A press and a release within one frame are a click.
        Vector2 cell = game.PointOf(game.CarCell() with { y = game.CarCell().y + 1 });
        game.Stage.Input.PressPointer(cell);
        game.Stage.Input.ReleasePointer(cell);
        game.Stage.RunFrames();
        Assert.Single(game.Location().PathDrawer.Value!);

        Vector2 CarPoint() => game.PointOf(game.CarCell());
    }
}
