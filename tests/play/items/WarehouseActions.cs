using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Opens windows in the warehouse and the workshop, as a player would.</summary>
internal static class WarehouseActions
{
    public const string Rifle = "weapon_second_hand_rifle";
    public const string Plate = "material_plate_common";
    public const string StrengthMod = "mod_strength_common";
    public const string DexterityMod = "mod_dexterity_common";

    extension(TestClient game)
    {
        public IWarehouseModel Warehouse => game.Get<IWarehouseModel>();

        public float Stock(ResourceEnum resource) => game.Get<IPlayerResourcesModel>().Resources[resource].Value;

        public IWarehouseViewModel OpenWarehouse(InventoryState tab = InventoryState.General)
        {
            if (game.Place is not WarehouseState) game.Enter(DowntownState.OpenWarehouse);
            IWarehouseViewModel grid = game.Get<IWarehouseViewModel>();
            Action[] tabs = [grid.OpenGeneralTab, grid.OpenEquipmentTab, grid.OpenTalismansTab, grid.OpenQuestTab];
            tabs[(int)tab]();
            return grid;
        }

        public IWarehouseItemInfoWindowViewModel OpenItem(string key)
        {
            IItem item = game.Warehouse.Items.First(held => held.Key == key);
            InventoryState tab = game.Warehouse.TabItemTypeRelations.Single(entry => entry.Value.Contains(item.EnumType)).Key;
            game.OpenWarehouse(tab).CurrentItems.Single(cell => cell.Id == item.Id).OnClick();
            return game.Get<IWarehouseItemInfoWindowViewModel>();
        }

        /// <summary>Clicks a button of the item window, as its view would.</summary>
        public void PressAction(string key)
        {
            IActionInfo button = game.Get<IWarehouseItemInfoWindowViewModel>().ButtonActions.Single(action => action.ActionKey == key);
            (button.IsInteractive?.Value == false ? button.ActionDisabled : button.Action)?.Invoke();
        }

        /// <summary>Opens a list of recipes, from the town or the workshop.</summary>
        public IDrawingsViewModel OpenRecipes(DrawingTypeEnum category)
        {
            if (game.Place is not WorkshopState) game.Enter(DowntownState.OpenWorkshop);
            game.Get<IHubViewModel>().OpenTab(category);
            return game.Get<IDrawingsViewModel>();
        }
    }
}
