/*
 * Connects two labels and two buttons to film.Question, which is also the view model of this
 * window; FilmView looks for this type above the film and keeps the keyboard focus while it is
 * there.
 */
using Brassfold.Cinderlot.ViewModel.Films;

namespace Brassfold.Cinderlot.View.Films;

/// <summary>Warns the player that leaving a film early means losing the reward.</summary>
public sealed class FilmQuestionView : DefaultAnimatedView
{
    private TextLabel title = null!;
    private TextLabel message = null!;
    private ButtonInfo leaveButton = null!;
    private ButtonInfo stayButton = null!;

    [Inject]
    public void Initialize(FilmViewModel film)
    {
        base.Initialize(film.Question);
        BindText(title, "film_leave_title");
        BindText(message, "film_leave_message");
        BindButton(leaveButton, "film_leave_no", film.Question.Leave);
        BindButton(stayButton, "film_leave_yes", film.Question.Stay);
    }
}
