namespace Brassfold.Common.View;

/// <summary>A plus or minus button that changes an amount. While the player holds it, it repeats its action faster and faster.</summary>
/// <remarks>The <see cref="Button"/> on the same object draws the pressed and the disabled state.</remarks>
[AddedBeside(typeof(Button))]
public sealed class ContinuesButton : BaseBindableBehaviour, IPointerDownHandler, IPointerUpHandler, IPointerExitHandler
{
    private const float PressActionDelay = 0.5f;
    private const float PressActionInterval = 0.2f;
    private const float PressSpeedUpDuration = 1;

    private double startPressTime;

    public event Action? OnPress;

    public bool Interactable
    {
        get => Get<Button>()!.Interactable;
        set
        {
            Get<Button>()!.Interactable = value;
            if (!value) Path = null;
        }
    }

    public void OnPointerDown(PointerEvent? pointer)
    {
        bool canStep = Get<Button>()!.IsInteractable;
        PlaySound(canStep ? ButtonStateSounds.Default.OnSuccess : ButtonStateSounds.Default.OnError);
        if (!canStep) return;

        startPressTime = Time.Real;
        Path = new ContinuesPath().Wait(PressActionDelay).Add(Repeat);

        // Run the action here, not as the first step of the path, because a mouse click can begin and end within one frame.
        OnPress?.Invoke();
    }

    public void OnPointerUp(PointerEvent? pointer) => Path = null;

    public void OnPointerExit(PointerEvent? pointer) => Path = null;

    protected override void OnHidden() => Path = null;

    private Statuses Repeat(ContinuesPath path)
    {
        float speed = Math.Clamp((float)(Time.Real - startPressTime) / PressSpeedUpDuration, 0, 1);
        if (path.DeltaF < (1 - speed) * PressActionInterval) return Statuses.Wait;

        OnPress?.Invoke();
        return Statuses.Loop;
    }
}
