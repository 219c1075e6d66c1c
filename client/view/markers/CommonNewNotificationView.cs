using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.View;

/// <summary>A badge with the text "new", such as the one on a building of the town.</summary>
public class CommonNewNotificationView : NewNotificationView
{
    private Canvas canvas = null!;
    private TextLabel text = null!;

    public override void Initialize(INewNotificationViewModel? viewModel)
    {
        base.Initialize(viewModel);
        if (viewModel is not null) BindWithoutArgument(Localization.Language, () => text.Text = Localization.GetText("general_new"));
    }

    protected override void OnValueChanged(bool value) => canvas.Enabled = value;
}

/// <summary>The badge with the text "new" on the card of a location, together with a border around the card.</summary>
public sealed class LocationsNewNotificationView : CommonNewNotificationView
{
    private Image border = null!;

    protected override void OnValueChanged(bool value)
    {
        base.OnValueChanged(value);
        border.Enabled = value;
    }
}
