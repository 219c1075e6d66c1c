/*
 * Fills an account with heroes and equipment, then opens the warehouse, the hall of heroes and the
 * shop in turn and scrolls each one's longest list while a WindowMeter measures. The local Scroll
 * function handles one place from the opening event to the jump back to town, which the next
 * opening event starts from. Move derives the position from the time, so the scrolling speed
 * doesn't depend on the frame rate.
 */
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.Tests.Play;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Bench;

/// <summary>Measures the frame times and the processor usage during fast scrolling in the lists of a player with very many items.</summary>
internal static class ScrollBenchmark
{
    private const float UnitsPerSecond = 4000;
    private static readonly string[] Weapons = ["weapon_second_hand_rifle", "weapon_quiet_crossbow", "weapon_loud_pistol"];

    public static void Run()
    {
        using TestClient game = TestClient.Watch(Collect);
        using var meter = new WindowMeter(game.Stage.FirstScene.GetAll<MainBehaviour>().Single().Owner);
        meter.Passed += game.Host.Clock.Advance;
        game.Get<IWarehouseModel>().OpenEquipmentTab();
        Scroll("warehouse", DowntownState.OpenWarehouse);
        Scroll("hall of heroes", DowntownState.OpenBar);
        Scroll("shop", DowntownState.OpenShop);

        void Scroll(string place, Common.Model.Fsm.EventArgs openEvent)
        {
            game.Get<IMainStateMachine>().Event(openEvent);
            game.RunFrames(60);
            // Picks the shown list with the most content outside its viewport, since a place can
            // show several.
            ScrollView list = game.Stage.Views<ScrollView>().Where(each => each.IsShown()).MaxBy(HiddenHeight)!;
            float height = HiddenHeight(list);

            // With 8,000 hidden units at 4,000 a second, the position goes from 1 to 0 in two
            // seconds and is back at 1 after four.
            meter.Passed += Move;
            meter.Measure($"{place}, {height:F0} units scrolled");
            // Without this, the handler would go on moving this list during the next place's
            // measurement.
            meter.Passed -= Move;
            ((StateMachine)game.Get<IMainStateMachine>()).Jump(typeof(DowntownState));

            // Scrolls to the end and back.
            void Move(TimeSpan _) => list.VerticalNormalizedPosition = (float)Math.Abs(1 - Time.Now * UnitsPerSecond / height % 2);
        }
    }

    private static void Collect(Seed seed)
    {
        seed.Veteran().FillTavern(heroes: 60);
        // Three weapons and five rarities give 15 combinations, so 1,500 pieces contain each one
        // 100 times.
        for (int i = 0; i < 1500; i++) seed.GiveEquipment(Weapons[i % Weapons.Length], (RarityEnum)(i % 5), "mod_strength_common");
    }

    /// <summary>
    /// Counts a list without content as 0, so that it can't win the choice of the longest list.
    /// </summary>
    private static float HiddenHeight(ScrollView list) => list.Content is null ? 0 : list.Content.Rect.Height - list.Viewport.Rect.Height;
}
