namespace Brassfold.Common.View;

/// <summary>Makes Escape the back button of whichever window is open.</summary>
public sealed class GlobalBackView : Behaviour
{
    public event Action? ButtonPressed;

    [Inject]
    public void Initialize(IGlobalBackViewModel viewModel) => ButtonPressed += viewModel.Back;

    protected override void OnFrame()
    {
        if (Stage.Input.KeyWentDown(Key.Escape)) ButtonPressed?.Invoke();
    }
}
