using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.ItemInfo;

namespace Brassfold.Cinderlot.ViewModel.ItemInfo;

public interface IItemInfoWindowViewModel : IBaseItemInfoWindowViewModel;

/// <summary>View-model of an item window without actions.</summary>
public sealed class ItemInfoWindowViewModel(
    IItemInfoModel model, IChestContentDatabaseModel chests, IReadOnlyNestedStateMachine windows,
    ICommonItemStatViewModelFactory statFactory)
    : BaseItemInfoWindowViewModel<IItemInfoState>(model, chests, windows, statFactory), IItemInfoWindowViewModel;
