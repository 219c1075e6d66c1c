/*
 * Compares the cost of map frames under growing and then shrinking load. Run travels to the
 * location, fills it with monsters through a second login, and then measures one phase after
 * another with the same meter. The phases depend on their order, because wind, Pan and Zoom stay
 * in effect until they are switched off or unsubscribed.
 */
using System.Numerics;
using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.View;
using Brassfold.Cinderlot.View.Map;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.Bench;

/// <summary>
/// Measures the frame times and the processor usage on the largest map, full of monsters, while the camera rests, moves and zooms.
/// </summary>
internal static class MapBenchmark
{
    public static void Run()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Squad(level: 10));
        new TestBattle(game).Depart("location_craterlake");
        // Comes after the departure, because the seed's MapInfo must already be set to place
        // monsters on it.
        game.LogIn(seed =>
        {
            MapInfo location = seed.Player.Map.MapInfo!;
            // Takes the passable cells with index 0, 12, 24 and so on, so 100 passable cells would
            // get 9 monsters.
            foreach (Int2 cell in location.Cells.Where(location.IsPassable).Where((_, index) => index % 12 == 0))
                location.Monsters.Add(new("squad_litter", false, ThreatLevelEnum.Low, cell));
        });

        MapCameraView camera = game.Stage.Views<MapCameraView>().Single();
        using var meter = new WindowMeter(camera.Owner);
        SceneObject wind = game.Stage.Views<WeatherController>().Single().Owner.FindBelow("wind")!;
        IMapViewModel map = game.Get<IMapViewModel>();
        Vector2 middle = new(25);
        meter.Passed += game.Host.Clock.Advance;

        meter.Measure("map, nothing moves");
        wind.SetActive(true);
        meter.Measure("map, wind");
        camera.FlagFocus = false;
        // Pan stays subscribed to the end, so it also runs during the wide view.
        meter.Passed += Pan;
        meter.Measure("map, panning in the wind");
        meter.Passed += Zoom;
        meter.Measure("map, panning and zooming in the wind");
        meter.Passed -= Zoom;
        wind.SetActive(false);
        meter.Measure("map, panning");
        camera.SetTutorScale(true);
        meter.Measure("map, wide view of a tutorial");

        // Keeps both coordinates between 17 and 33 around the middle at 25. The vertical swing
        // takes twice as long as the horizontal one.
        void Pan(TimeSpan _) => camera.MoveTo(middle + 8 * new Vector2((float)Math.Cos(Time.Now), (float)Math.Sin(Time.Now / 2)));
        // Swings the zoom between 6 and 12.
        void Zoom(TimeSpan _) => map.CameraZoom = 9 + 3 * (float)Math.Sin(Time.Now);
    }
}
