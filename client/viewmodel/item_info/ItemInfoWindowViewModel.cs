using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.ItemInfo;

namespace Brassfold.Cinderlot.ViewModel.ItemInfo;

public interface IItemInfoWindowViewModel : IBaseItemInfoWindowViewModel;

/// <summary>View-model of the window that only shows the details of an item, without buttons for actions.</summary>
public sealed class ItemInfoWindowViewModel(
    IItemInfoModel model, IChestContentDatabaseModel chests, IReadOnlyNestedStateMachine windows,
    ICommonItemStatViewModelFactory statFactory)
    : BaseItemInfoWindowViewModel<IItemInfoState>(model, chests, windows, statFactory), IItemInfoWindowViewModel;
