using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.ViewModel.ItemInfo;

namespace Brassfold.Cinderlot.ViewModel.DropInfo;

public interface IItemDropInfoWindowViewModel : IBaseItemInfoWindowViewModel;

/// <summary>View-model of the window with details of an item that a chest can contain.</summary>
public sealed class ItemDropInfoWindowViewModel(
    IItemInfoModel model, IChestContentDatabaseModel chests, IReadOnlyNestedStateMachine windows,
    IDropInfoItemStatViewModelFactory statFactory)
    : BaseItemInfoWindowViewModel<IItemDropnfoWindowState>(model, chests, windows, statFactory), IItemDropInfoWindowViewModel;
