using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.View;

/// <summary>The base class of marks that show that something is new.</summary>
public abstract class NewNotificationView : BaseBindableBehaviour
{
    public bool Value { get; private set; }

    /// <summary>Shows and hides the mark together with the view-model. If the view-model is null, the mark remains hidden.</summary>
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

/// <summary>A mark that shows that something is new. It has no text, such as a pointing finger.</summary>
public sealed class FingerNewNotificationView : NewNotificationView
{
    private Canvas canvas = null!;

    protected override void OnValueChanged(bool value) => canvas.Enabled = value;
}

/// <summary>A mark that shows that something is new. It consists of one image.</summary>
public sealed class BuildingNewNotificationView : NewNotificationView
{
    private Image image = null!;

    protected override void OnValueChanged(bool value) => image.Enabled = value;
}

/// <summary>A mark that shows that something is new. While it is hidden, it takes no space in its row.</summary>
public sealed class RecruitNewNotificationView : NewNotificationView
{
    protected override void OnValueChanged(bool value) => Owner.SetActive(value);
}
