using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>
/// The layer above most screens on which tutorials are shown. The text slides in from the right, and then the areas appear.
/// </summary>
public sealed class TutorialOverlayView : DefaultView, IPointerClickHandler
{
    private const float SlideOutDuration = 0.15f;
    private const float SlideInDuration = 0.35f;

    /// <summary>
    /// How many seconds the text waits for its position. A tutorial sends the position only when its window is open, which takes a moment.
    /// </summary>
    private const float PositionTimeout = 0.3f;

    /// <summary>The maximum distance at which a click beside a target still counts, as a fraction of the screen's height.</summary>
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
    private bool hasPosition;
    private (string? Key, float Position) shown;

    private bool IsSliding => Path?.Count > 0;

    /// <summary>How far the text is moved to the right, as a fraction of the screen's width.</summary>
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
        Bind(overlay.ContinuesOnAnyTap, anywhere.SetActive);
        BindLocalized(OnMessageChanged, overlay.MessageKey, overlay.IconID);

        overlay.OnMessagePositionChanged += MoveTo;
        OnUnbind(() => overlay.OnMessagePositionChanged -= MoveTo);
    }

    /// <summary>
    /// Continues the tutorial after a click. While the text is sliding in, a click only ends this movement, because the player cannot have
    /// read the text yet.
    /// </summary>
    public void OnPointerClick(PointerEvent? pointer)
    {
        if (IsSliding)
        {
            PlaySound(ButtonStateSounds.Default.OnSuccess);
            isHurried = true;
            return;
        }

        string? line = viewModel.MessageKey.Value;

        // Find the button before the click is handled, because ContinuesOnAnyTap is reset when the tutorial ends.
        SceneObject? meant = pointer is null ? null : FindHighlightedButton(pointer.Position);
        viewModel.OnClick();
        bool isAnswered = viewModel.MessageKey.Value != line || pointer is null || HandleOutsideClick(pointer.Position);
        PlaySound(isAnswered ? ButtonStateSounds.Default.OnSuccess : ButtonStateSounds.Default.OnError);
        if (meant is null || viewModel.MessageKey.Value == line) return;

        // If the tutorial has continued, also click the highlighted button, because the player expects this.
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

        for (int index = 0; index < areas.Count; index++)
        {
            if (areas.GetAt(index) is (var area, null)) areas[area] = ShowArea(area);
        }
    }

    /// <summary>
    /// Handles a click outside of the areas that the player can click. If it is close to one of them and not on another button, it counts as
    /// a click on this area. Otherwise, draws attention to the areas.
    /// </summary>
    /// <returns>False if the click does not count.</returns>
    private bool HandleOutsideClick(Vector2 point)
    {
        IOverlayArea? nearest = areas.Keys
            .Where(area => area.RaycastTarget && area is not IHoldOverlayArea)
            .OrderBy(DistanceTo)
            .FirstOrDefault();
        if (nearest is null) return true;

        // Only buttons matter. A player who hits, for example, the scrollbar beside the target has only missed the target.
        bool isOnOther = FindControl(point) is { } control && control.Get<IPointerClickHandler>() is not null
            && control != FindControl((nearest.Corners[0] + nearest.Corners[2]) / 2);
        if (isOnOther || DistanceTo(nearest) > Reach * Screen.Height)
        {
            foreach (OverlayAreaView? area in areas.Values) area?.CallAttention();
            return false;
        }

        viewModel.AreaOnClick(nearest);
        return true;

        float DistanceTo(IOverlayArea area) => Vector2.Distance(point, Vector2.Clamp(point, area.Corners[0], area.Corners[2]));
    }

    /// <summary>
    /// Returns the button below the overlay that the player wants to click, or null. This is a highlighted button or, if the overlay does
    /// not show "press anywhere", any button that is not dark.
    /// </summary>
    private SceneObject? FindHighlightedButton(Vector2 point)
    {
        bool isInShade = areas.Keys.Any(area => area.Type == AreaTypeEnum.Fader && !IsWithin(area));
        bool isFramed = areas.Keys.Any(area => area.Type == AreaTypeEnum.Highlighter && IsWithin(area));
        bool isOnLine = plate.WorldRect.Contains(Get<Graphic>()!.Canvas!.Camera.ScreenToWorld(point).XY());
        if (isInShade || isOnLine || (viewModel.ContinuesOnAnyTap.Value && !isFramed)) return null;

        return FindControl(point);

        bool IsWithin(IOverlayArea area) => Rect.FromCorners(area.Corners[0], area.Corners[2]).Contains(point);
    }

    /// <summary>Returns the control below the overlay, or null.</summary>
    private SceneObject? FindControl(Vector2 point)
    {
        SceneObject? below = Stage.Input.HitTestAll(point).Find(hit => hit.GetInParents<TutorialOverlayView>() is null);
        return VisibleObjects.FindPressed(below?.Transform);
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
            hasPosition = false;
            Slide();
        }
    }

    /// <summary>
    /// Called when a stage sends the position of its text. If the text or the position is new, the old text slides out and the new one
    /// slides in.
    /// </summary>
    private void MoveTo(float position)
    {
        hasPosition = true;
        if (shown != (viewModel.MessageKey.Value, position)) Slide();
    }

    private void Slide()
    {
        shown = (viewModel.MessageKey.Value, viewModel.MessagePosition.Value);
        float from = Away;
        isHurried = false;
        Path = new ContinuesPath()
            .Add(Glide(from < 1 ? SlideOutDuration : 0, progress => float.Lerp(from, 1, Easings.QuarticEaseIn(progress))))
            .Add(path => hasPosition || isHurried || path.DeltaF >= PositionTimeout ? Statuses.NextImmediately : Statuses.Wait)
            .Add(ShowMessage)
            .Add(Glide(SlideInDuration, progress => Easings.QuarticEaseIn(1 - progress)));
    }

    /// <summary>
    /// Creates a step that moves the text. A click ends only this step early. The following steps still run, because one of them may show
    /// the new text.
    /// </summary>
    private DContinueActionWithPath Glide(float duration, Func<float, float> awayAt) => path =>
    {
        bool isOver = isHurried || path.DeltaF >= duration;
        Away = awayAt(isOver ? 1 : path.DeltaF / duration);
        isHurried = false;
        return isOver ? Statuses.NextImmediately : Statuses.Wait;
    };

    private void ShowMessage()
    {
        float space = messageBackground.Parent!.RectTransform.Rect.Height - messageBackground.Rect.Height;
        messageBackground.Shift = new Vector2(RectTransform.Rect.Width, -space * viewModel.MessagePosition.Value);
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
