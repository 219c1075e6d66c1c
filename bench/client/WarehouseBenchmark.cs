/*
 * Fills a test client's warehouse with equipment and times two things on it: building the view
 * model and walking its cells in grid order, then ordering the cells of one view model that stays
 * open.
 */
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.Bench;

/// <summary>Measures opening and sorting a warehouse with 1,500 items.</summary>
internal static class WarehouseBenchmark
{
    private const int Pieces = 1500;
    private static readonly string[] Weapons = ["weapon_second_hand_rifle", "weapon_quiet_crossbow", "weapon_loud_pistol"];

    public static void Run()
    {
        using var game = TestClient.Play(seed =>
        {
            // Weapons repeat every 3 items and rarities every 5, so there are 15 different pairs,
            // each given 100 times; the sort therefore meets many equal items.
            for (int i = 0; i < Pieces; i++) seed.GiveEquipment(Weapons[i % Weapons.Length], (RarityEnum)(i % 5), "mod_strength_common");
        });
        game.Get<IWarehouseModel>().OpenEquipmentTab();
        ILocalization localization = game.Get<ILocalization>();
        IWarehouseViewModel grid = game.Get<IWarehouseViewModel>();

        Timing.Measure($"open a warehouse of {grid.CurrentItems.Count}", 50, () =>
        {
            // Each repetition builds its own view model and disposes it at the end, so none
            // carries over into the next.
            using var opened = new WarehouseViewModel(
                game.Get<IWarehouseModel>(), game.Get<ISortingModel>(), game.Get<INestedStateMachine>(),
                game.Get<INewNotificationProvider>());
            foreach (IInventoryItemViewModel cell in opened.CurrentItems.InGridOrder(StatType.FirePower, localization))
                cell.NewNotification!.Dispose();
        });
        // ToList draws the whole sequence, so that even a lazy ordering is carried out within the
        // measured time.
        Timing.Measure("sort it", 200, () => _ = grid.CurrentItems.InGridOrder(StatType.Strength, localization).ToList());
    }
}
