using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Cinderlot.Client.View.Tests.Map;

public sealed class DrivingTests
{
    [Fact]
    public void Two_taps_drive_the_car_and_the_blue_ring_leads_home()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        IMapViewModel map = game.Get<IMapViewModel>();
        int fuel = map.CurrentCarFuel.Value;
        Int2 goal = game.CarCell() with { y = game.CarCell().y + 3 };

        game.Tap(goal);
        game.Stage.Picture("map-way");
        game.Tap(goal);
        Assert.IsType<MoveOnMapState>(game.Window);
        game.Stage.RunFor(0.6);
        game.Stage.Picture("map-drive");
        game.RunUntil<StayOnMapState>();
        Assert.Equal((goal, fuel - 3 * game.Land().MovementCost), (game.CarCell(), map.CurrentCarFuel.Value));

        game.Stage.RunFor(2);
        game.Tap(game.Land().DrawParams.RecallChipPosition);
        game.Tap(game.Land().DrawParams.RecallChipPosition);
        game.RunUntil<RecallDialogueState>();
        game.Stage.RunFor(0.2);
        game.Stage.Picture("map-home");
        game.Stage.Tap("ok");
        game.RunUntil<DowntownState>();

        game.AssertSameAfterLogin();
    }
}
