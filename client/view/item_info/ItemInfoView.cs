using Brassfold.Cinderlot.ViewModel.DropInfo;
using Brassfold.Cinderlot.ViewModel.ItemInfo;

namespace Brassfold.Cinderlot.View.ItemInfo;

/// <summary>The window about an item that the player can only look at.</summary>
public sealed class ItemInfoView : BaseItemInfoView
{
    [Inject]
    public void Initialize(IItemInfoWindowViewModel viewModel) => base.Initialize(viewModel);
}

/// <summary>The window about an item that a chest can contain.</summary>
public sealed class ItemDropInfoWindowView : BaseItemInfoView
{
    [Inject]
    public void Initialize(IItemDropInfoWindowViewModel viewModel) => base.Initialize(viewModel);
}
