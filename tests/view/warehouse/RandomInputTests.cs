using System.Numerics;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Cinderlot.Client.View.Tests.Warehouse;

public sealed class RandomInputTests
{
    private static readonly string[] Gear = ["weapon_second_hand_rifle", "weapon_quiet_crossbow", "armor_road_vest", "jewelry_slow_watch"];

    private static readonly string[] Items =
    [
        "talisman_lighter", "talisman_bath_duck", "talisman_sergeant_star", "nanite_blue_rare", "nanite_red_legendary", "contract_rare",
        "chest_unsold_lot", "chest_pile_of_trash", "material_plate_common", "mod_strength_common", "questitem_lamp_oil",
    ];

    [Theory]
    [InlineData(BuildingType.Warehouse, 6)]
    [InlineData(BuildingType.Warehouse, 11)]
    [InlineData(BuildingType.Workshop, 3)]
    [InlineData(BuildingType.Workshop, 8)]
    public void After_random_input_the_client_and_the_server_have_the_same_data(BuildingType building, int seed)
    {
        using TestClient game = TestClient.Watch(record => Fill(record.Veteran()));
        Play(game, building, new System.Random(seed), taps: 250);
        game.AssertSameAfterLogin();
    }

    private static void Fill(Seed record)
    {
        foreach (ResourceEnum resource in record.Player.ResourcesHolder.Resources.Keys) record.Set(resource, 500);
        foreach (string item in Items) record.Give(item, item.StartsWith("talisman") ? 1 : 20);
        for (int i = 0; i < 40; i++) record.GiveEquipment(Gear[i % 4], (RarityEnum)(i % 6), "mod_dexterity_common");
    }

    private static void Play(TestClient game, BuildingType building, System.Random random, int taps)
    {
        Stage stage = game.Stage;
        int connections = game.Connection.ConnectionAttempts;
        bool isWarehouse = building == BuildingType.Warehouse;
        for (int tap = 0; tap < taps; tap++)
        {
            if (game.Window is DowntownEntryState)
                game.Get<IMainStateMachine>().Event(isWarehouse ? DowntownState.OpenWarehouse : DowntownState.OpenWorkshop);
            else if (game.Place is not (WarehouseState or WorkshopState) || random.Next(12) == 0) stage.Press(Key.Escape);

            Component[] targets = FindTargets(stage);
            Vector2 point = targets.Length == 0 || random.Next(6) == 0 ? Anywhere() : targets[random.Next(targets.Length)].ScreenPoint();
            switch (random.Next(12))
            {
                case 0:
                    stage.Drag(point, Anywhere());
                    break;
                case 1:
                    stage.Input.PressPointer(point);
                    stage.RunFor(0.3);
                    game.Host.Clock.Advance(TimeSpan.FromSeconds(random.Next(4)));
                    game.RunFrames(2);
                    stage.Input.ReleasePointer(point);
                    break;
                default:
                    stage.Click(point);
                    break;
            }

            game.RunFrames(random.Next(30));
        }

        game.RunUntil(() => !game.Get<IItemReforgeModel>().RepeatInProgress.Value);
        game.Settle();
        Assert.Equal(connections, game.Connection.ConnectionAttempts);

        Vector2 Anywhere() => new(random.Next(stage.Display.Width), random.Next(stage.Display.Height));
    }

    /// <summary>
    /// Returns the buttons and cells of the topmost window. Random clicks on them open further windows much more often than random clicks
    /// on the whole screen.
    /// </summary>
    private static Component[] FindTargets(Stage stage)
    {
        IEnumerable<Component[]> windows =
            from view in stage.Views<InteractableView>()
            where view.IsShown() && view.Get<Canvas>() is not null
            let canvas = view.Get<Canvas>()!
            orderby canvas.SortingLayer, canvas.SortingOrder
            select (Component[])[.. view.GetAllInChildren<Button>(), .. view.GetAllInChildren<CellContentView>()];
        return windows.Select(controls => Array.FindAll(controls, control => control.IsShown()))
            .LastOrDefault(controls => controls.Length > 0) ?? [];
    }
}
