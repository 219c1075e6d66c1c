using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Workshop;

public interface IHubViewModel : IInteractableViewModel
{
    /// <summary>The "new" badge of each recipe category.</summary>
    IReadOnlyDictionary<DrawingTypeEnum, INewNotificationViewModel> NewNotifications { get; }

    void OpenTab(DrawingTypeEnum category);
}

/// <summary>View-model of the workshop's recipe categories. A category has a badge while it contains a new recipe.</summary>
public sealed class HubViewModel : NestedStateMachineViewModel<IHubState>, IHubViewModel
{
    private readonly IDrawingsViewModelInternal drawings;
    private readonly INestedStateMachine windows;

    public HubViewModel(
        IDrawingsViewModelInternal drawings, INestedStateMachine windows, INewNotificationProvider markers, IWorkshopModel workshop)
        : base(windows)
    {
        this.drawings = drawings;
        this.windows = windows;
        NewNotifications = Enum.GetValues<DrawingTypeEnum>().ToDictionary(category => category, CreateBadge);

        INewNotificationViewModel CreateBadge(DrawingTypeEnum category) => Own(new NewNotificationViewModel(
            markers, NewNotificationEntityEnum.Drawing,
            predicate: key => workshop.Receipts.Any(recipe => recipe.Key == key && drawings.IsListedUnder(category, recipe))));
    }

    public IReadOnlyDictionary<DrawingTypeEnum, INewNotificationViewModel> NewNotifications { get; }

    public void OpenTab(DrawingTypeEnum category)
    {
        drawings.SetTab(category);
        windows.Event(HubState.GoDrawings);
    }

    /// <summary>
    /// Updates the badge of the category with car upgrades. After an upgrade, the next one appears in the list, although no recipe was
    /// added.
    /// </summary>
    protected override void Enter() => NewNotifications[DrawingTypeEnum.Special].ForceUpdate();
}
