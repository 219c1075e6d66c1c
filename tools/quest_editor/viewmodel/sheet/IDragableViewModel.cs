namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

/// <summary>Something that the mouse moves about.</summary>
public interface IDragableViewModel : IInteractableViewModel
{
    /// <summary>In units of the sheet, from the middle of what it is moved in; upwards counts positive.</summary>
    IReadOnlyModelItem<Vector2> Position { get; }

    void UpdatePosition(Vector2 position);
}
