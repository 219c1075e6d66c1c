using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Films;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Films;

/// <summary>
/// View-model of the window that plays a film after a countdown of three numbers. At the end, the screen is bright for a moment.
/// </summary>
public sealed class FilmViewModel : IInteractableViewModel, IViewModel, ISoundEventSource, ITickable
{
    public const float SecondsOfNumber = 0.8f;

    private const float Countdown = 3 * SecondsOfNumber;
    private const float Brightness = 0.8f;
    private const float FadeSeconds = 0.1f;

    private readonly ModelItem<bool> isShown = new(false);
    private readonly Projector projector;
    private readonly IClient client;
    private readonly ISoundManagerReceiver sounds;
    private readonly IToastNotificationsViewModelInternal toasts;
    private Task pictures = Task.CompletedTask;
    private bool isCovered;
    private bool isSoundOn;

    public FilmViewModel(
        Projector projector, IClient client, ISoundManagerReceiver sounds, IToastNotificationsViewModelInternal toasts)
    {
        (this.projector, this.client, this.sounds, this.toasts) = (projector, client, sounds, toasts);
        Question = new FilmQuestionViewModel(Leave);
        projector.Film.Bind(() =>
        {
            if (projector.Film.Value is { } film) Begin(film);
        });
    }

    public IReadOnlyModelItem<bool> IsActive => isShown;

    public IReadOnlyModelItem<bool> IsInteractive => isShown;

    /// <summary>The film that is playing or, after its end, the last film. Null before the first film.</summary>
    public Film? Film { get; private set; }

    /// <summary>The seconds since the film's first image. Negative during the countdown.</summary>
    public float Time { get; private set; }

    /// <summary>The remaining seconds of the countdown and the film, rounded up.</summary>
    public int SecondsLeft => Film is null ? 0 : (int)MathF.Ceiling(Math.Clamp(Film.Seconds - Time, 0, Film.Seconds + Countdown));

    /// <summary>The progress of the countdown and the film, from 0 to 1.</summary>
    public float Share => Film is null ? 0 : Math.Clamp((Time + Countdown) / (Film.Seconds + Countdown), 0, 1);

    public FilmQuestionViewModel Question { get; }

    private bool IsBright => Time >= Film!.Seconds;

    /// <summary>Pauses the film while something else covers the window or the game is minimized.</summary>
    public void Hold(bool isCovered) => this.isCovered = isCovered;

    /// <summary>Repeats the last number of the countdown until the film's images are loaded.</summary>
    public void Await(Task pictures) => this.pictures = pictures;

    /// <summary>
    /// Asks whether the player wants to leave the film. If this question is already visible, closes it and continues the film.
    /// After the film, skips the bright screen instead.
    /// </summary>
    public void GoBack()
    {
        if (!isShown.Value) return;
        if (Question.IsActive.Value) Question.Stay();
        else if (IsBright) Time = Film!.Seconds + Brightness; // the film is over, so only the bright screen is skipped
        else Question.Ask();
    }

    public void Tick()
    {
        if (projector.Film.Value is null) return;

        // Pause the film while there is no connection, because the client must request the reward from the server at the end.
        bool runs = !isCovered && !Question.IsActive.Value && client is { IsSessionExist: true, Session.IsPlayerLoaded: true };
        if (runs) Time += Stage.Current.Clock.Delta;
        if (pictures.IsFaulted)
        {
            Close();
            toasts.AddNotStackableToast("general_text_no_ad", this);
            projector.Fail(pictures.Exception!.GetBaseException().Message);
            return;
        }

        // Repeats the last number of the countdown until the images are loaded.
        if (Time >= 0 && !pictures.IsCompleted) Time -= SecondsOfNumber;

        // Start the sound of the projector after the first number of the countdown. Before that, the sound for the start of a film plays.
        SetLoud(runs && Time >= SecondsOfNumber - Countdown && !IsBright);
        if (Time >= Film!.Seconds + Brightness) Close();
        if (Time >= Film.Seconds + Brightness + FadeSeconds) projector.Finish();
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
        if (isSoundOn == value) return;
        isSoundOn = value;
        Play(value ? AllSounds.Play.FilmLoopProjector : AllSounds.Stop.FilmLoop);
        if (!value && IsBright) Play(AllSounds.Play.FilmEnd);
    }

    private void Play(string sound) => sounds.RaiseEvent(this, sound);
}
