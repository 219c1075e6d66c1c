namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>Sparks over a forge. They rest while their window is hidden, since each one that moves has the screen painted anew.</summary>
public sealed class EmbersView : BaseBindableBehaviour
{
    private SceneObject sparks = null!;

    protected override void OnLateFrame() => sparks.SetActive(IsActiveInCanvas);
}
