/*
 * Connects one category button of the first workshop page to the hub's view model, for its click,
 * its notification mark and its localized name.
 */
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>A button that opens the recipes of one category.</summary>
public sealed class HubButtonView : BaseBindableBehaviour
{
    private AdvancedButton button = null!;
    private TextLabel nameText = null!;
    private CommonNewNotificationView newNotificationView = null!;

    /// <summary>
    /// Must be set before Initialize, which looks up the notification with it immediately.
    /// </summary>
    public DrawingTypeEnum Category { get; set; }

    public void Initialize(IHubViewModel viewModel)
    {
        button.Setup(() => viewModel.OpenTab(Category), SoundManager);
        newNotificationView.Initialize(viewModel.NewNotifications[Category]);
        BindLocalized(() => nameText.Text = Category.Localize("workshop_label_tab", Localization));
    }
}
