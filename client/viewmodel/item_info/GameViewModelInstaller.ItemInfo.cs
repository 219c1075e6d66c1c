/*
 * Registers the item windows with their stat factories and the StatRolls that these use. Each
 * factory has its own contract, which lets the window for chest contents ask for the one that
 * shows ranges.
 */
using Brassfold.Cinderlot.ViewModel.DropInfo;
using Brassfold.Cinderlot.ViewModel.ItemInfo;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallItemInfo()
    {
        Bind<StatRolls>().AsSelf();
        Bind<ICommonItemStatViewModelFactory, CommonItemStatViewModelFactory>();
        Bind<IDropInfoItemStatViewModelFactory, DropInfoItemStatViewModelFactory>();
        Bind<ItemInfoWindowViewModel>().AsAllContracts();
        Bind<ItemDropInfoWindowViewModel>().AsAllContracts();
        Bind<DropInfoWindowViewModel>().AsAllContracts();
    }
}
