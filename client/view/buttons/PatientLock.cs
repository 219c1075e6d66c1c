namespace Brassfold.Common.View;

/// <summary>
/// Locks the button beside it at once, but greys it only if that lasts: most answers come sooner, and the button would flicker.
/// </summary>
[AddedBeside(typeof(Button))]
public sealed class PatientLock : CustomBehaviour
{
    private const float Patience = 0.3f;

    public void SetInteractable(bool value)
    {
        Owner.GetOrAdd<CanvasGroup>().Interactable = value;
        Path = value ? null : new ContinuesPath().Wait(Patience).Add(() => Get<Button>()!.Interactable = false);
        if (value) Get<Button>()!.Interactable = true;
    }
}
