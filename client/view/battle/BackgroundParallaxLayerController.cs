using System.Numerics;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Moves a layer sideways as the device is tilted; where it feels nothing, the pointer's place in the window counts.</summary>
public sealed class BackgroundParallaxLayerController : Behaviour
{
    private const float SharePerStep = 0.15f;
    private const float Rest = 0.5f;

    /// <summary>How far the layer is away from its middle at full tilt.</summary>
    public float ScrollAmp { get; set; }

    private float Tilt => Math.Clamp(Stage.Device.Acceleration is var pull && pull != Vector3.Zero
        ? Vector3.Normalize(pull).X
        : 2 * (Stage.Input.MousePosition?.X / Stage.Display.Width ?? 0.5f) - 1, -1, 1);

    protected override void OnFixedStep()
    {
        float left = Tilt * ScrollAmp - Transform.Shift.X;

        // The last bit would never be done, and would have the whole picture painted again and again.
        if (Math.Abs(left) > Rest) Transform.Shift = new(Transform.Shift.X + left * SharePerStep, 0);
    }
}
