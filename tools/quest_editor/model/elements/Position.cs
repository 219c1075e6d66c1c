/*
 * Keeps the index fixed from construction, while X and Y are observable and can be changed in
 * place.
 */
namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Represents a cell of a location's map.</summary>
public interface IPosition
{
    int Index { get; }
    ModelItem<int> X { get; }
    ModelItem<int> Y { get; }
}

public sealed class Position(int index, int x, int y) : IPosition
{
    public int Index => index;
    public ModelItem<int> X { get; } = new(x);
    public ModelItem<int> Y { get; } = new(y);
}
