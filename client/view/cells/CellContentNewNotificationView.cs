namespace Brassfold.Cinderlot.View;

/// <summary>Shows a "new" badge on an item that the player has not seen yet.</summary>
public sealed class CellContentNewNotificationView : CellContentComponentView<ICellContentNewNotifierViewModel>
{
    private CommonNewNotificationView newNotificationView = null!;

    protected override IEnumerable<Component> Pieces => [newNotificationView];

    protected override void OnInitialize(ICellContentNewNotifierViewModel viewModel) =>
        newNotificationView.Initialize(viewModel.NewNotification);
}
