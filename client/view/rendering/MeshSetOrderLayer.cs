namespace Brassfold.Common.View;

/// <summary>Lets an animation change the sorting order of the renderer beside it. While it says 0, the renderer keeps its own.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class MeshSetOrderLayer : Behaviour
{
    private int applied;

    public int OrderLayer { get; set; }

    protected override void OnFrame()
    {
        if (OrderLayer != applied) Get<Renderer>()!.SortingOrder = applied = OrderLayer;
    }
}
