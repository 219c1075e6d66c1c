namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IDragableViewModel : IInteractableViewModel
{
    /// <summary>The position in canvas units, relative to the centre of the parent. The y-axis points upwards.</summary>
    IReadOnlyModelItem<Vector2> Position { get; }

    void UpdatePosition(Vector2 position);
}
