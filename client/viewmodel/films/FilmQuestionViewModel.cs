namespace Brassfold.Cinderlot.ViewModel.Films;

/// <summary>View-model of the question that appears when the player wants to close a film before its end.</summary>
public sealed class FilmQuestionViewModel(Action leave) : IInteractableViewModel
{
    private readonly ModelItem<bool> isAsked = new(false);

    public IReadOnlyModelItem<bool> IsActive => isAsked;

    public IReadOnlyModelItem<bool> IsInteractive => isAsked;

    public void Ask() => isAsked.Set(true);

    public void Stay() => isAsked.Set(false);

    public void Leave()
    {
        isAsked.Set(false);
        leave();
    }
}
