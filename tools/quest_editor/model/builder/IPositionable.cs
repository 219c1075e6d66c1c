namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Represents an element that designers can move on the canvas.</summary>
public interface IPositionable
{
    IReadOnlyModelItem<Vector2> Position { get; }

    void UpdatePosition(Vector2 position);
}
