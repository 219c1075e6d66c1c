namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Represents a node that designers can move on the canvas, or a quest whose canvas they can scroll.</summary>
public interface IPositionable
{
    IReadOnlyModelItem<Vector2> Position { get; }

    void UpdatePosition(Vector2 position);
}
