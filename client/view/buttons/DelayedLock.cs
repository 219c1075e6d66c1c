namespace Brassfold.Common.View;

/// <summary>
/// Disables the button on the same object while the client waits for the server, but greys it out only after a moment. Most responses
/// arrive earlier, so the button does not flicker.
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
