namespace Brassfold.Common.View;

/// <summary>
/// Lets an animation change the sorting order of the renderer on the same object. The renderer keeps its own order until <see
/// cref="OrderLayer"/> is first set to a value other than 0.
/// </summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class MeshSetOrderLayer : Behaviour
{
    private int applied;

    public int OrderLayer { get; set; }

    protected override void OnFrame()
    {
        if (OrderLayer != applied) Get<Renderer>()!.SortingOrder = applied = OrderLayer;
    }
}
