/*
 * Checks for Escape in each frame and raises ButtonPressed, which calls the view-model's Back.
 */
namespace Brassfold.Common.View;

/// <summary>Makes Escape work as the back button of the open window.</summary>
public sealed class GlobalBackView : CustomBehaviour
{
    private IReadOnlyNestedStateMachine windows = null!;

    public event Action? ButtonPressed;

    [Inject]
    public void Initialize(IGlobalBackViewModel viewModel, IReadOnlyNestedStateMachine windows)
    {
        this.windows = windows;
        ButtonPressed += viewModel.Back;
    }

    protected override void OnFrame()
    {
        if (!Stage.Input.KeyWentDown(Key.Escape)) return;

        // Remember the state before the event, because its handlers may change it. The sound plays
        // only if the state is then a different one.
        IReadOnlyState? window = windows.CurrentState;
        ButtonPressed?.Invoke();
        if (windows.CurrentState != window) PlaySound(ButtonStateSounds.Default.OnSuccess);
    }
}
