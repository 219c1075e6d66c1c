namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Something that designers can move about on the canvas.</summary>
public interface IPositionable
{
    IReadOnlyModelItem<Vector2> Position { get; }

    void UpdatePosition(Vector2 position);
}
