namespace Brassfold.Common.View;

/// <summary>
/// Disables the button on the same object immediately, but greys it out only after a moment. Many buttons are disabled only until the
/// server responds, which usually takes less time, so they do not flicker.
/// </summary>
[AddedBeside(typeof(Button))]
public sealed class DelayedLock : CustomBehaviour
{
    private const float Delay = 0.3f;

    public void SetInteractable(bool value)
    {
        Owner.GetOrAdd<CanvasGroup>().Interactable = value;
        Path = value ? null : new ContinuesPath().Wait(Delay).Add(Grey);
        if (value) Get<Button>()!.Interactable = true;
    }

    /// <summary>
    /// Greys out the button. Disables the button itself instead of its group, so that a click can still explain why the button is disabled.
    /// </summary>
    private void Grey()
    {
        Get<Button>()!.Interactable = false;
        Owner.Get<CanvasGroup>()!.Interactable = true;
    }
}
