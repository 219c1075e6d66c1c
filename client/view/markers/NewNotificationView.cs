using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.View;

/// <summary>Marks something behind which news wait.</summary>
public abstract class NewNotificationView : BaseBindableBehaviour
{
    public bool Value { get; private set; }

    /// <summary>Without a view-model the mark stays hidden.</summary>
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

/// <summary>A pointing finger, or any other mark without words.</summary>
public sealed class FingerNewNotificationView : NewNotificationView
{
    private Canvas canvas = null!;

    protected override void OnValueChanged(bool value) => canvas.Enabled = value;
}

/// <summary>A mark that is one picture.</summary>
public sealed class BuildingNewNotificationView : NewNotificationView
{
    private Image image = null!;

    protected override void OnValueChanged(bool value) => image.Enabled = value;
}

/// <summary>A mark that takes no room in its row while it is hidden.</summary>
public sealed class RecruitNewNotificationView : NewNotificationView
{
    protected override void OnValueChanged(bool value) => Owner.SetActive(value);
}
