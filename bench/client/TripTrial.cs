using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.Bench;

/// <summary>The memory that the game takes on a journey to each place, one after the other. The first is the largest land.</summary>
internal static class TripTrial
{
    public static void Run()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Squad(level: 10));
        long first = 0;
        string[] places = [.. game.Get<ILocationsModel>().Locations.Select(location => location.Key)];
        foreach (string place in places.OrderByDescending(key => key.Contains("lake")))
        {
            new Battlefield(game).Depart(place);
            game.Stage.Display.Render();
            long megabytes = Environment.WorkingSet >> 20;
            if (first == 0) first = megabytes;
            Console.WriteLine($"trip to {place}: {megabytes} MB, {megabytes - first:+0;-0;0}");

            IMapViewModel map = game.Get<IMapViewModel>();
            map.HandleSingleTouch(map.CurrentLocation.DrawParams.RecallChipPosition);
            map.HandleSingleTouch(map.CurrentLocation.DrawParams.RecallChipPosition);
            game.RunUntil(() => game.Window is RecallDialogueState || game.Place is DowntownState);
            if (game.Window is RecallDialogueState) game.Get<IMessage>().Accept();
            game.RunUntil<DowntownState>();
            game.Settle();
        }
    }
}
