using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>The layer above all screens on which a lesson speaks: its line slides in from the right, then its areas appear.</summary>
public sealed class TutorialOverlayView : DefaultView, IPointerClickHandler
{
    private const float SlideOutDuration = 0.15f;
    private const float SlideInDuration = 0.35f;

    /// <summary>A lesson says where its line stands once its window is open, which takes a moment.</summary>
    private const float PatienceForPlace = 0.3f;

    /// <summary>How far beside its target a press may go, as a share of the screen's height.</summary>
    private const float Reach = 0.02f;

    private readonly OrderedDictionary<IOverlayArea, OverlayAreaView?> areas = [];

    private RectTransform messageBackground = null!;
    private RectTransform plate = null!;
    private TextLabel message = null!;
    private Image icon = null!;
    private SceneObject speaker = null!;
    private SceneObject anywhere = null!;
    private OverlayAreaView[] areaProtos = [];
    private ITutorialOverlayViewModel viewModel = null!;
    private bool isHurried;
    private bool hasPlace;
    private (string? Key, float Position) shown;

    private bool IsSliding => Path?.Count > 0;

    /// <summary>How far the line stands to the right, as a share of the screen.</summary>
    private float Away
    {
        get => messageBackground.Shift.X / RectTransform.Rect.Width;
        set => messageBackground.Shift = messageBackground.Shift with { X = value * RectTransform.Rect.Width };
    }

    [Inject]
    public void Initialize(ITutorialOverlayViewModel overlay)
    {
        viewModel = overlay;
        base.Initialize(overlay);
        BindItems(overlay.Areas, area => areas.Add(area, null), RemoveArea);
        Bind(overlay.RaycastTarget, takesTaps => Get<Graphic>()!.HitTarget = takesTaps);
        Bind(overlay.GoesOnAnywhere, anywhere.SetActive);
        BindLocalized(OnMessageChanged, overlay.MessageKey, overlay.IconID);

        overlay.OnMessagePositionChanged += MoveTo;
        OnUnbind(() => overlay.OnMessagePositionChanged -= MoveTo);
    }

    /// <summary>An impatient tap hurries the slide on; it is not an answer to a line that could not be read yet.</summary>
    public void OnPointerClick(PointerEvent? pointer)
    {
        if (IsSliding)
        {
            PlaySound(ButtonStateSounds.Default.OnSuccess);
            isHurried = true;
            return;
        }

        // Looked for first: the next line may light something else.
        string? line = viewModel.MessageKey.Value;
        SceneObject? meant = pointer is null ? null : FindMeantButton(pointer.Position);
        viewModel.OnClick();
        bool isAnswered = viewModel.MessageKey.Value != line || pointer is null || AimBeside(pointer.Position);
        PlaySound(isAnswered ? ButtonStateSounds.Default.OnSuccess : ButtonStateSounds.Default.OnError);
        if (meant is null || viewModel.MessageKey.Value == line) return;

        // Whoever presses a bright button wants more than the end of a line.
        foreach (IPointerClickHandler handler in meant.Components.OfType<IPointerClickHandler>().ToArray())
            handler.OnPointerClick(pointer);
    }

    protected override void SetActive(bool value)
    {
        Away = 1;
        shown = default;
        base.SetActive(value);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (IsSliding) return;

        for (int place = 0; place < areas.Count; place++)
        {
            if (areas.GetAt(place) is (var area, null)) areas[area] = ShowArea(area);
        }
    }

    /// <summary>Lets a press that has just missed be for what is to be pressed there. Any other is shown where to go.</summary>
    /// <returns>False if there is something to press, but far from here.</returns>
    private bool AimBeside(Vector2 point)
    {
        IOverlayArea? nearest = areas.Keys
            .Where(area => area.RaycastTarget && area is not IHoldOverlayArea)
            .OrderBy(DistanceTo)
            .FirstOrDefault();
        if (nearest is null) return true;

        if (DistanceTo(nearest) > Reach * Screen.Height)
        {
            foreach (OverlayAreaView? area in areas.Values) area?.CallAttention();
            return false;
        }

        viewModel.AreaOnClick(nearest);
        return true;

        float DistanceTo(IOverlayArea area) => Vector2.Distance(point, Vector2.Clamp(point, area.Corners[0], area.Corners[2]));
    }

    /// <summary>
    /// The button below the lesson that a press is for: a framed one, or any that is not in shade if the line asks for something.
    /// Whoever is told to press anywhere need not look what else lies there.
    /// </summary>
    private SceneObject? FindMeantButton(Vector2 point)
    {
        bool isInShade = areas.Keys.Any(area => area.Type == AreaTypeEnum.Fader && !IsWithin(area));
        bool isFramed = areas.Keys.Any(area => area.Type == AreaTypeEnum.Highlighter && IsWithin(area));
        bool isOnLine = plate.WorldRect.Contains(Get<Graphic>()!.Canvas!.Camera.ScreenToWorld(point).XY());
        if (isInShade || isOnLine || (viewModel.GoesOnAnywhere.Value && !isFramed)) return null;

        SceneObject? below = Stage.Input.HitTestAll(point).Find(hit => hit != Owner);
        return Sight.FindPressed(below?.Transform);

        bool IsWithin(IOverlayArea area) => Rect.FromCorners(area.Corners[0], area.Corners[2]).Contains(point);
    }

    private void OnMessageChanged()
    {
        messageBackground.Owner.SetActive(!string.IsNullOrEmpty(viewModel.MessageKey.Value));
        if (!messageBackground.Owner.Active)
        {
            Away = 1;
            Path = null;
            shown = default;
        }
        else if (!IsSliding)
        {
            hasPlace = false;
            Slide();
        }
    }

    /// <summary>A stage may name its areas a while after its line, which then stays where it is.</summary>
    private void MoveTo(float position)
    {
        hasPlace = true;
        if (shown != (viewModel.MessageKey.Value, position)) Slide();
    }

    private void Slide()
    {
        shown = (viewModel.MessageKey.Value, viewModel.MessagePosition.Value);
        float from = Away;
        isHurried = false;
        Path = new ContinuesPath()
            .Add(Glide(from < 1 ? SlideOutDuration : 0, progress => float.Lerp(from, 1, Easings.QuarticEaseIn(progress))))
            .Add(path => hasPlace || isHurried || path.DeltaF >= PatienceForPlace ? Statuses.NextImmediately : Statuses.Wait)
            .Add(Dress)
            .Add(Glide(SlideInDuration, progress => Easings.QuarticEaseIn(1 - progress)));
    }

    /// <summary>A tap brings the movement to its end. Dropping a step instead could drop the one that writes the new line.</summary>
    private DContinueActionWithPath Glide(float duration, Func<float, float> awayAt) => path =>
    {
        bool isOver = isHurried || path.DeltaF >= duration;
        Away = awayAt(isOver ? 1 : path.DeltaF / duration);
        isHurried = false;
        return isOver ? Statuses.NextImmediately : Statuses.Wait;
    };

    private void Dress()
    {
        float room = messageBackground.Parent!.RectTransform.Rect.Height - messageBackground.Rect.Height;
        messageBackground.Shift = new Vector2(RectTransform.Rect.Width, -room * viewModel.MessagePosition.Value);
        message.Text = viewModel.MessageKey.Value is { Length: > 0 } key ? Localization.GetText(key) : "";

        speaker.SetActive(!string.IsNullOrWhiteSpace(viewModel.IconID.Value));
        if (speaker.Active) icon.Sprite = Helper.GetSprite($"speaker/{viewModel.IconID.Value}");
    }

    private OverlayAreaView ShowArea(IOverlayArea area)
    {
        OverlayAreaView view = Array.Find(areaProtos, proto => proto.Type == area.Type)?.Clone()
            ?? throw new NotSupportedException($"{area.Type} area type is not supported");
        view.Initialize(viewModel, area, messageBackground);
        return view;
    }

    private void RemoveArea(IOverlayArea area)
    {
        if (areas.Remove(area, out OverlayAreaView? view)) view?.Owner.Destroy();
    }
}
