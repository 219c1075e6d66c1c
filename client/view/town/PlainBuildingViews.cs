using Brassfold.Cinderlot.ViewModel.Downtown;

namespace Brassfold.Cinderlot.View.Downtown;

public sealed class ArenaBuildingView : BuildingView
{
    [Inject]
    public void Initialize(IArenaBuildingViewModel viewModel) => base.Initialize(viewModel);
}

/// <summary>The building of the town that opens the tavern.</summary>
public sealed class BarBuildingView : BuildingView
{
    [Inject]
    public void Initialize(IBarBuildingViewModel viewModel) => base.Initialize(viewModel);
}

/// <summary>The building of the town that opens the shop.</summary>
public sealed class MarketBuildingView : BuildingView
{
    [Inject]
    public void Initialize(IMarketBuildingViewModel viewModel) => base.Initialize(viewModel);
}

public sealed class WarehouseBuildingView : BuildingView
{
    [Inject]
    public void Initialize(IWarehouseBuildingViewModel viewModel) => base.Initialize(viewModel);
}

public sealed class WorkshopBuildingView : BuildingView
{
    [Inject]
    public void Initialize(IWorkshopBuildingViewModel viewModel) => base.Initialize(viewModel);
}
