/*
 * Raises the shop's offer amounts in the table data, then times three things in one client:
 * opening and leaving the shop, scrolling its shelf, and a second in which only the clocks
 * advance. Every step goes through Show, which renders after each frame, so the timings include
 * drawing. The shop has to be open for the last two measurements.
 */
using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.View.Shop;
using Brassfold.Cinderlot.ViewModel.Shop;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Bench;

/// <summary>Measures opening, scrolling and idling in a shop with more offers than usual, at 1080 x 1920 pixels.</summary>
internal static class ShopBenchmark
{
    public static void Run()
    {
        // Rewrites the number after each matching key, so that "ShopOffersXAmount,6" becomes
        // "ShopOffersXAmount,20".
        IStuff world = TestWorld.EditedWithoutStory(
            ("BaseStats.csv", table => Regex.Replace(table, @"(ShopOffers\w+Amount),\d+", "$1,20")));
        using TestClient game = TestClient.Watch(seed => seed.Veteran(), world);
        Stage stage = game.Stage;
        Show(frames: 30);

        Timing.Measure("shop, open and leave", runs: 50, () =>
        {
            Open();
            game.Get<IShopViewModel>().Leave();
            Show(frames: 1);
        });

        // The timed runs end outside the shop, so it is opened again before its tiles are looked
        // up.
        Open();
        CommonOfferView[] tiles = [.. stage.Views<CommonOfferView>().Where(tile => tile.IsShown())];
        ScrollView shelf = tiles[0].GetInParents<ScrollView>()!;
        int frame = 0;
        Timing.Measure($"shop, scroll {tiles.Length} tiles", runs: 200, () =>
        {
            // The remainder is taken before the division: frame 1 gives 0.01, frame 99 gives 0.99
            // and frame 100 jumps back to 0. The 200 runs cover the range twice.
            shelf.VerticalNormalizedPosition = ++frame % 100 / 100f;
            Show(frames: 1);
        });
        Timing.Measure("shop, a second with nothing but clocks", runs: 20, () =>
        {
            // Moves the host's clock by one second at once, then draws sixty frames.
            game.Host.Clock.Advance(TimeSpan.FromSeconds(1));
            Show(frames: 60);
        });

        void Open()
        {
            game.Get<IMainStateMachine>().Event(DowntownState.OpenShop);
            Show(frames: 1);
        }

        void Show(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                stage.RunFrames();
                stage.Display.Render();
            }
        }
    }
}
