namespace Brassfold.Common.View;

/// <summary>
/// Lets an animation change the sorting order of the renderer on the same object. While <see cref="OrderLayer"/> has never changed from 0,
/// the renderer keeps its own order.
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
