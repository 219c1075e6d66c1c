using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.View;

/// <summary>The base class of badges, which show the player that something is new.</summary>
public abstract class NewNotificationView : BaseBindableBehaviour
{
    public bool Value { get; private set; }

    /// <summary>Shows and hides the badge together with the view-model. If the view-model is null, the badge remains hidden.</summary>
    public virtual void Initialize(INewNotificationViewModel? viewModel)
    {
        Unbind();
        if (viewModel is null) Apply(false);
        else Bind(viewModel.Value, Apply, cached: false);
    }

    protected abstract void OnValueChanged(bool value);

    private void Apply(bool value)
    {
        Value = value;
        OnValueChanged(value);
    }
}

/// <summary>A badge without a text, such as a pointing finger. It shows the player that something is new.</summary>
public sealed class FingerNewNotificationView : NewNotificationView
{
    private Canvas canvas = null!;

    protected override void OnValueChanged(bool value) => canvas.Enabled = value;
}

/// <summary>A badge that consists of one image. It shows the player that something is new.</summary>
/// <remarks>The game itself does not use it.</remarks>
public sealed class BuildingNewNotificationView : NewNotificationView
{
    private Image image = null!;

    protected override void OnValueChanged(bool value) => image.Enabled = value;
}

/// <summary>The badge on the card of a recruit. It shows the player that the recruit is new.</summary>
public sealed class RecruitNewNotificationView : NewNotificationView
{
    protected override void OnValueChanged(bool value) => Owner.SetActive(value);
}
