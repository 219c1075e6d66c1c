using System.Numerics;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Moves a layer sideways when the player tilts the device or, without a motion sensor, moves the mouse.</summary>
public sealed class BackgroundParallaxLayerController : Behaviour
{
    private const float SharePerStep = 0.15f;
    private const float Rest = 0.5f;

    /// <summary>
    /// How far the layer is from its normal position when the mouse is at the left or right edge of the window or the device is fully
    /// tilted, in UI units.
    /// </summary>
    public float ScrollAmp { get; set; }

    private float Tilt => Math.Clamp(Stage.Device.Acceleration is var pull && pull != Vector3.Zero
        ? Vector3.Normalize(pull).X
        : 2 * (Stage.Input.MousePosition?.X / Stage.Display.Width ?? 0.5f) - 1, -1, 1);

    protected override void OnFixedStep()
    {
        float left = Tilt * ScrollAmp - Transform.Shift.X;

        // Ignore small distances. Otherwise, ever smaller movements would redraw the whole background in each frame.
        if (Math.Abs(left) > Rest) Transform.Shift = new(Transform.Shift.X + left * SharePerStep, 0);
    }
}
