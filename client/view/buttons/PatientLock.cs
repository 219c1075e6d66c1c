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
        Path = value ? null : new ContinuesPath().Wait(Patience).Add(Grey);
        if (value) Get<Button>()!.Interactable = true;
    }

    /// <summary>From here on the button is locked by itself, and can say why when it is tapped.</summary>
    private void Grey()
    {
        Get<Button>()!.Interactable = false;
        Owner.Get<CanvasGroup>()!.Interactable = true;
    }
}
