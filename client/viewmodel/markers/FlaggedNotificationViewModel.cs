namespace Brassfold.Cinderlot.ViewModel.NewNotification;

/// <summary>Shows a "new" badge while the player has not yet seen all objects of one kind, or while an additional flag is set.</summary>
public sealed class FlaggedNotificationViewModel : BaseBindable, INewNotificationViewModel
{
    private readonly NewNotificationViewModel badge;

    public FlaggedNotificationViewModel(INewNotificationProvider provider, NewNotificationEntityEnum kind, IReadOnlyModelItem<bool> flag)
    {
        badge = Own(new NewNotificationViewModel(provider, kind, secondaryFallbackPredicate: () => flag.Value));
        BindWithoutArgument(flag, ForceUpdate);
    }

    public IReadOnlyModelItem<bool> Value => badge.Value;

    public void ForceUpdate() => badge.ForceUpdate();
}
