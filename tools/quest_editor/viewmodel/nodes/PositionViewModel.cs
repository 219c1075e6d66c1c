/*
 * Exposes one model position for editing. The coordinates are the model's own observables, so a
 * value set here reaches whatever is bound to `X` or `Y`, and the interaction state follows the
 * parent node.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IPositionViewModel : IInteractableViewModel
{
    int Index { get; }
    IReadOnlyModelItem<int> X { get; }
    IReadOnlyModelItem<int> Y { get; }

    void SetX(int x);
    void SetY(int y);
}

/// <summary>Edits the x and y coordinates of a cell on a location's map.</summary>
public sealed class PositionViewModel(IPosition target, INodeWithPositionsViewModel parent) : IPositionViewModel
{
    /// <summary>
    /// Read from the model on each access, not stored.
    /// </summary>
    public int Index => target.Index;
    public IReadOnlyModelItem<int> X => target.X;
    public IReadOnlyModelItem<int> Y => target.Y;
    public IReadOnlyModelItem<bool> IsInteractive => parent.IsInteractive;
    public IReadOnlyModelItem<bool> IsActive => parent.IsActive;

    public void SetX(int x) => target.X.Set(x);

    public void SetY(int y) => target.Y.Set(y);
}
