using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Films;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Films;

/// <summary>The town's cinema, over whatever else is open.</summary>
public interface IFilmViewModel : IInteractableViewModel
{
    /// <summary>The film that runs, and still the last one while the window fades.</summary>
    Film? Film { get; }

    /// <summary>Seconds since its first picture; below 0 the countdown runs.</summary>
    float Time { get; }

    /// <summary>Whole seconds until its end.</summary>
    int SecondsLeft { get; }

    /// <summary>How much of countdown and film has run, from 0 to 1.</summary>
    float Share { get; }

    IFilmQuestionViewModel Question { get; }

    /// <summary>Stands still while something else lies above, or the game is put away.</summary>
    void Hold(bool isCovered);

    /// <summary>The countdown goes on until the film's pictures have been read.</summary>
    void Await(Task pictures);

    /// <summary>What the close button and the back key do.</summary>
    void GoBack();
}

/// <summary>Asks whoever wants to leave whether he means it.</summary>
public interface IFilmQuestionViewModel : IInteractableViewModel
{
    void Leave();
    void Stay();
}

/// <summary>Runs a film: three numbers, the film itself, and for a moment the bright sheet.</summary>
public sealed class FilmViewModel : IFilmViewModel, IViewModel, ISoundEventSource, ITickable
{
    public const float SecondsOfNumber = 0.8f;

    private const float Countdown = 3 * SecondsOfNumber;
    private const float Brightness = 0.8f;
    private const float Fade = 0.1f;

    private readonly ModelItem<bool> isShown = new(false);
    private readonly FilmQuestion question;
    private readonly IProjector projector;
    private readonly IClient client;
    private readonly ISoundManagerReceiver sounds;
    private readonly IToastNotificationsViewModelInternal toasts;
    private Task pictures = Task.CompletedTask;
    private bool isCovered;
    private bool isLoud;

    public FilmViewModel(
        IProjector projector, IClient client, ISoundManagerReceiver sounds, IToastNotificationsViewModelInternal toasts)
    {
        (this.projector, this.client, this.sounds, this.toasts) = (projector, client, sounds, toasts);
        question = new FilmQuestion(Leave);
        projector.Film.Bind(() =>
        {
            if (projector.Film.Value is { } film) Begin(film);
        });
    }

    public IReadOnlyModelItem<bool> IsActive => isShown;

    public IReadOnlyModelItem<bool> IsInteractive => isShown;

    public Film? Film { get; private set; }

    public float Time { get; private set; }

    public int SecondsLeft => Film is null ? 0 : (int)MathF.Ceiling(Math.Clamp(Film.Seconds - Time, 0, Film.Seconds + Countdown));

    public float Share => Film is null ? 0 : Math.Clamp((Time + Countdown) / (Film.Seconds + Countdown), 0, 1);

    public IFilmQuestionViewModel Question => question;

    private bool IsBright => Time >= Film!.Seconds;

    public void Hold(bool isCovered) => this.isCovered = isCovered;

    public void Await(Task pictures) => this.pictures = pictures;

    public void GoBack()
    {
        if (!isShown.Value) return;
        if (question.IsActive.Value) question.Stay();
        else if (IsBright) Time = Film!.Seconds + Brightness; // it counts as seen
        else question.Ask();
    }

    public void Tick()
    {
        if (projector.Film.Value is null) return;

        // At its end the server is asked for the reward, so without one the film waits.
        bool runs = !isCovered && !question.IsActive.Value && client is { IsSessionExist: true, Session.IsPlayerLoaded: true };
        if (runs) Time += Stage.Current.Clock.Delta;
        if (pictures.IsFaulted)
        {
            Close();
            toasts.AddNotStackableToast("general_text_no_ad", this);
            projector.Fail(pictures.Exception!.GetBaseException().Message);
            return;
        }

        // While the film's pictures are still being read, the countdown repeats its last number.
        if (Time >= 0 && !pictures.IsCompleted) Time -= SecondsOfNumber;

        // The projector starts with a sound of its own.
        SetLoud(runs && Time >= SecondsOfNumber - Countdown && !IsBright);
        if (Time >= Film!.Seconds + Brightness) Close();
        if (Time >= Film.Seconds + Brightness + Fade) projector.Finish();
    }

    private void Begin(Film film)
    {
        Film = film;
        Time = -Countdown;
        pictures = Task.CompletedTask;
        isShown.Set(true);
        Play(AllSounds.Play.FilmStart);
    }

    private void Leave()
    {
        Close();
        projector.Leave();
    }

    private void Close()
    {
        SetLoud(false);
        isShown.Set(false);
    }

    private void SetLoud(bool value)
    {
        if (isLoud == value) return;
        isLoud = value;
        Play(value ? AllSounds.Play.FilmLoopProjector : AllSounds.Stop.FilmLoop);
        if (!value && IsBright) Play(AllSounds.Play.FilmEnd);
    }

    private void Play(string sound) => sounds.RaiseEvent(this, sound);

    private sealed class FilmQuestion(Action leave) : IFilmQuestionViewModel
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
}
