using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>View-model of the trader. It has the same properties as the model.</summary>
public interface IVendorViewModel : IVendorModel;

/// <summary>View-model of the trader with his level and bonuses.</summary>
public sealed class VendorViewModel(IVendorModel vendor) : IVendorViewModel
{
    public IReadOnlyModelItem<int> Level => vendor.Level;

    public IReadOnlyModelItem<float> LevelProgress => vendor.LevelProgress;

    public IReadOnlyModelItemDictionary<VendorBonus, float> Bonuses => vendor.Bonuses;

    public IReadOnlyModelItem<KeyValuePair<VendorBonus, float>> NextBonus => vendor.NextBonus;

    public IReadOnlyModelItem<bool> IsMaxExperience => vendor.IsMaxExperience;
}

public interface IVendorInfoWindowViewModel : IInteractableViewModel
{
    IVendorViewModel VendorViewModel { get; }
}

/// <summary>View-model of the window that explains the trader's bonuses.</summary>
public sealed class VendorInfoWindowViewModel(IShopViewModel shopViewModel, IReadOnlyNestedStateMachine windows)
    : NestedStateMachineViewModel<IVendorInfoState>(windows), IVendorInfoWindowViewModel
{
    public IVendorViewModel VendorViewModel => shopViewModel.VendorViewModel;
}
