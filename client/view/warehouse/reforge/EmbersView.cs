namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>
/// Shows sparks above a forge. They are inactive while their window is hidden, because each moving spark causes a redraw.
/// </summary>
public sealed class EmbersView : BaseBindableBehaviour
{
    private SceneObject sparks = null!;

    protected override void OnLateFrame() => sparks.SetActive(IsActiveInCanvas);
}
