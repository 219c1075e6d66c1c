/*
 * Drives the cinema from the time in the view model. Opening the window calls Read, which has the
 * film rendered on a background thread. OnFrame decides whether the film is held and whether this
 * view receives the keys, and OnLateFrame derives the sheet, audience, dust, projector and clock
 * from the view model. These movements keep no progress of their own, so they stand still whenever
 * film.Time does.
 */
using System.Numerics;
using Brassfold.Cinderlot.Model.Films;
using Brassfold.Cinderlot.ViewModel.Films;

namespace Brassfold.Cinderlot.View.Films;

/// <summary>The cinema, which shows a film for a reward. It fills the screen and handles Escape itself.</summary>
public sealed class FilmView : DefaultAnimatedView, IKeyboardFocus
{
    private const float DegreesPerSecond = 150;

    private Image night = null!;
    private FilmSheet sheet = null!;
    private Image folds = null!;
    private RectTransform farRow = null!;
    private RectTransform nearRow = null!;
    private Image beam = null!;
    private BeamDust dust = null!;
    private Image leftFilm = null!;
    private Image rightFilm = null!;
    private Image[] wheels = null!;
    private TextLabel clock = null!;
    private AdvancedButton leaveButton = null!;

    private FilmViewModel film = null!;
    private ProjectorWheels projector = null!;
    private Sprite dark = null!;
    private Sprite bright = null!;
    private Vector2 farPosition;
    private Vector2 nearPosition;
    private FilmReel? reel;
    private Task reading = Task.CompletedTask;

    bool IKeyboardFocus.CanKeepFocus => this.Exists() && IsInteractive;
    bool IKeyboardFocus.TakesText => false;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(FilmViewModel viewModel)
    {
        film = viewModel;
        base.Initialize(viewModel);
        leaveButton.Setup(film.GoBack, SoundManager);
        (farPosition, nearPosition) = (farRow.AnchoredPosition, nearRow.AnchoredPosition);
        projector = new ProjectorWheels(Stage.Resources);
        dark = CinemaImages.Night(Stage.Resources, isBright: false);
        bright = CinemaImages.Night(Stage.Resources, isBright: true);
        folds.Sprite = CinemaImages.Folds(Stage.Resources);
        beam.Sprite = CinemaImages.Beam();
    }

    bool IKeyboardFocus.OnKey(KeyStroke stroke)
    {
        if (stroke.Key != Key.Escape) return true;

        film.GoBack();
        PlaySound(ButtonStateSounds.Default.OnSuccess);
        return true;
    }

    void IKeyboardFocus.OnText(string text) { }

    void IKeyboardFocus.OnFocusChanged(bool focused) { }

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        Read(film.Film!);
    }

    protected override void OnWindowCloseComplete()
    {
        base.OnWindowCloseComplete();
        // The reel is kept until the window has closed, so that the film can still be shown while
        // it closes.
        reel = null;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!IsInteractive) return;

        // Whatever lies on top at this point of the sheet covers the film, unless it belongs to
        // this view. If nothing is hit, the film counts as uncovered.
        Graphic? top = Stage.Input.HitTest(sheet.ScreenPoint());
        bool isCovered = top is not null && top.GetInParents<FilmView>() != this;
        film.Hold(isCovered || Stage.IsPaused);

        // Receive the keys, even while the window that asks whether to leave the film covers the cinema. Escape then closes that window.
        if (!isCovered || top!.GetInParents<FilmQuestionView>() is not null) Stage.Input.Focus = this;
        else if (Stage.Input.Focus == this) Stage.Input.Focus = null;
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (film.Film is not { } shown || !IsActiveInCanvas) return;

        float time = film.Time;
        night.Sprite = time < shown.Seconds ? dark : bright;
        // FilmReel.Read fills the images on another thread, so the reel must not be painted before
        // its task has succeeded. Until then, or if it fails, the sheet gets null and paints the
        // countdown.
        sheet.Show(reading.IsCompletedSuccessfully ? reel : null, time);
        // The offsets are added to the positions saved in Initialize, so that they don't
        // accumulate from frame to frame.
        farRow.AnchoredPosition = farPosition + new Vector2(0, MathF.Round(GetJumpHeight(shown, time) - 3 * MathF.Sin(time * 2)));
        nearRow.AnchoredPosition = nearPosition - new Vector2(0, MathF.Round(2 * MathF.Sin(time * 1.4f)));
        dust.Drift(time);
        (leftFilm.Sprite, rightFilm.Sprite) = (projector.Film(1 - film.Share), projector.Film(film.Share));
        foreach (Image wheel in wheels) wheel.Sprite = projector.Spokes(time * DegreesPerSecond);
        clock.Text = $"{film.SecondsLeft / 60}:{film.SecondsLeft % 60:00}";
    }

    /// <summary>Returns how high the people in the far row of the audience jump. They do so twice, shortly after a joke.</summary>
    private static float GetJumpHeight(Film film, float time)
    {
        const float Start = 0.5f, Hop = 0.3f, Height = 12;
        (FilmScene scene, float since) = film.SceneAt(time);
        // The quotient counts the hops: 0.65 seconds into the scene, half a hop gives the full
        // height of 12, at 0.8 they land, and 0.95 is the second peak. The absolute value turns
        // the negative half of the sine into that second jump.
        return scene is Card { IsFunny: true } && since is > Start and < Start + 2 * Hop
            ? Height * MathF.Abs(MathF.Sin((since - Start) / Hop * MathF.PI))
            : 0;
    }

    private void Read(Film shown)
    {
        // The texts are looked up before the task starts, so its thread only reads this
        // dictionary. Each text key that CardPainter draws must be collected here, as a missing
        // one throws while loading. Distinct is needed because ToDictionary rejects duplicate
        // keys.
        Dictionary<string, string> texts = shown.Scenes.OfType<Card>().SelectMany(card => (string[])[card.Title, card.Text, card.Foot])
            .Where(key => key != "").Distinct().ToDictionary(key => key, key => Localization.GetText(key));
        // A sheet with a width of 900 on a canvas with factor 2 gives 1.8 pixels per unit of the
        // film.
        float scale = sheet.RectTransform.Rect.Width / FilmReel.Width * sheet.Canvas!.ScaleFactor;
        FilmReel next = reel = new FilmReel(shown, Stage.Resources, key => texts[key], scale);
        reading = Task.Run(next.Read);
        film.Await(reading);
    }
}
