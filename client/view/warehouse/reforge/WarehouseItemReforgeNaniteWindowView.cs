using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>
/// Lists the nanites by colour. With a filter, the colour with the greatest effect is at the top, and nanites without effect are disabled.
/// </summary>
public sealed class WarehouseItemReforgeNaniteWindowView : DefaultAnimatedView
{
    private readonly List<NaniteGroupView> groups = [];

    private TextLabel nameText = null!;
    private NaniteGroupView naniteGroupTemplate = null!;
    private ButtonInfo closeButton = null!;
    private ButtonInfo clearFilterButton = null!;
    private ButtonInfo openFilterButton = null!;
    private SceneObject filterIcon = null!;
    private IReforgeNaniteViewModel viewModel = null!;
    private INaniteFilterViewModel filterViewModel = null!;

    [Inject]
    public void Initialize(IReforgeNaniteViewModel viewModel, INaniteFilterViewModel filterViewModel)
    {
        this.viewModel = viewModel;
        this.filterViewModel = filterViewModel;
        base.Initialize(viewModel);
        BindText(nameText, "reforge_nanite_select");
        BindButton(closeButton, "close", viewModel.CloseButton);
        BindButton(clearFilterButton, "general_sorting_remove", viewModel.ClearFilter);
        BindButton(openFilterButton, "general_sorting", viewModel.OpenFilter);
        BindToChangeCollection(filterViewModel.Filter, Filter);
        viewModel.OnEnter += ShowNanites;
        OnUnbind(() => viewModel.OnEnter -= ShowNanites);
    }

    /// <summary>Updates the list each time the window opens, because the player may have used up nanites.</summary>
    private void ShowNanites()
    {
        groups.DestroyAll();
        groups.AddRange(viewModel.Nanites.GroupBy(nanite => nanite.Group).Select(naniteGroupTemplate.Show));
        Filter(filterViewModel.Filter);
    }

    private void Filter(IReadOnlyList<StatType> stats)
    {
        filterIcon.SetActive(stats.Count > 0);
        clearFilterButton.ObjectActive(stats.Count > 0);
        foreach (NaniteGroupView group in groups.OrderByDescending(group => group.Filter(stats)).ThenByDescending(group => group.GroupKey))
            group.Transform.MoveLast();
    }
}
