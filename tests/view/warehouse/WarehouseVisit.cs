using Brassfold.Cinderlot.ViewModel.Warehouse;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Warehouse;

/// <summary>Opens the warehouse and its windows by clicks, as a player would.</summary>
internal static class WarehouseVisit
{
    public const string Stores = "wooden-crate";
    public const string Equipment = "crossed-pistols";
    public const string Talismans = "totem-mask";

    extension(TestClient game)
    {
        /// <summary>Opens the warehouse from the town, and then the tab with this icon.</summary>
        public void OpenWarehouse(string tab)
        {
            game.ScrollTo(BuildingType.Warehouse);
            game.Stage.Tap("downtown_building_name_warehouse");
            game.TapImage(tab);
        }

        /// <summary>Returns the cell of the first item with this key on the open tab.</summary>
        public CellContentView CellOf(string key)
        {
            ICellContentBaseViewModel item = game.Get<IWarehouseViewModel>().CurrentItems.First(item => item.Key == key);
            return game.Stage.Views<LongGrid>().Select(grid => grid.CellOf(item)).First(cell => cell is not null)!;
        }

        /// <summary>Presses Escape and waits until the window has closed.</summary>
        public void Escape()
        {
            game.Stage.Press(Key.Escape);
            game.Stage.RunFor(0.2);
        }

        public void TapCell(string key)
        {
            game.Stage.Click(game.CellOf(key));
            game.Stage.RunFor(0.2);
        }
    }
}
