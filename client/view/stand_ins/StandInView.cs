using Brassfold.Cinderlot.ViewModel.StandIns;

namespace Brassfold.Cinderlot.View.StandIns;

/// <summary>Says which screen will be here, and leads back.</summary>
public sealed class StandInView : DefaultAnimatedView
{
    private TextLabel title = null!;
    private TextLabel message = null!;
    private Image icon = null!;
    private ButtonInfo leaveButton = null!;

    [Inject]
    public void Initialize(IStandInViewModel viewModel)
    {
        base.Initialize(viewModel);
        leaveButton.Setup(viewModel.Leave, SoundManager);
        BindLocalized(() => Show(viewModel.Content.Value), viewModel.Content);
    }

    private void Show(StandIn? standIn)
    {
        if (standIn is null) return;

        title.Text = Localization.GetText(standIn.TitleKey);
        message.Text = Localization.GetText(standIn.TextKey);
        icon.Sprite = Stage.Resources.Picture($"icon/{standIn.Icon}");
        leaveButton.ObjectActive(standIn.LeaveKey is not null);
        if (standIn.LeaveKey is { } key) leaveButton.SetText(Localization.GetText(key));
    }
}
